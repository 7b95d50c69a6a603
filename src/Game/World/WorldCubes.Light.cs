using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

partial class WorldCubes
{
    const byte FullLight = 255, LevelStep = 16;

    static readonly (int X, int Y, int Z)[] lightNeibours = [(0, -1, 0), (0, 1, 0), (1, 0, 0), (-1, 0, 0), (0, 0, 1), (0, 0, -1)];

    static readonly Vector3 moon = new(0.05f, 0.05f, 0.15f);

    /// <summary>The time of day, as a number that the map's file carries.</summary>
    public int skybox;

    public LightData sunLight = new(0, 0, 0), lightR = new(0, 0, 0), lightG = new(0, 0, 0), lightB = new(0, 0, 0);

    /// <summary>The lowest cell of each column that the sun reaches straight down.</summary>
    int[,] lightSurface = new int[0, 0];

    readonly Queue<(int X, int Y, int Z)> spreading = new();

    public Sky Sky => BlockWorld.ASS is { } assets
        ? assets.skies[skybox < assets.skies.Length ? skybox : 0]
        : new Sky(Color.White, 1, Color.White, 0);

    /// <summary>What full sun light looks like at this time of day.</summary>
    public Vector3 SunColour
    {
        get
        {
            var sky = Sky;
            return new Vector3(sky.Sun.R, sky.Sun.G, sky.Sun.B) * sky.Intensity + moon * (1 - sky.Intensity);
        }
    }

    void MakeLight()
    {
        (sunLight, lightR, lightG, lightB) = (Empty(), Empty(), Empty(), Empty());
        lightSurface = new int[sizeX, sizeZ];

        LightData Empty() => new(sizeX, sizeY, sizeZ);
    }

    /// <summary>
    /// Lights the world once: the sun falls down each column to the first full block and spreads from there into the shade;
    /// lamps spread their colour. The outermost columns get light only from beside.
    /// </summary>
    void CalculateLight()
    {
        var endX = Math.Min(nBlocksX * blockSize, sizeX - 1);
        var endZ = Math.Min(nBlocksZ * blockSize, sizeZ - 1);
        for (var x = 1; x < endX; x++)
            for (var z = 1; z < endZ; z++)
                lightSurface[x, z] = LightColumn(x, z);
        for (var x = 1; x < endX; x++)
            for (var z = 1; z < endZ; z++)
                StartBesideTallerColumns(x, z);
        Spread(sunLight);
        foreach (var item in gameItems) LightItem(item);
    }

    int LightColumn(int x, int z)
    {
        for (var y = sizeY - 1; y >= 0; y--)
        {
            if (IsFullSolid(x, y, z)) return y + 1;
            sunLight[x, y, z] = FullLight;
        }
        return 0;
    }

    void StartBesideTallerColumns(int x, int z)
    {
        var tallest = Math.Max(Math.Max(lightSurface[x - 1, z], lightSurface[x + 1, z]), Math.Max(lightSurface[x, z - 1], lightSurface[x, z + 1]));
        for (var y = lightSurface[x, z]; y < tallest; y++) spreading.Enqueue((x, y, z));
    }

    void LightItem(ItemPropsScript item)
    {
        var colour = item.lightColor;
        if (0.299f * colour.R + 0.587f * colour.G + 0.114f * colour.B <= 0) return;
        var at = item.Transform.Position;
        var (x, y, z) = ((int)at.X, (int)at.Y, (int)at.Z);
        if (!IsInWorld(x, y, z))
        {
            Log.Warning($"The light source {item.Object.Name} stands outside the world.");
            return;
        }
        SpreadFrom(lightR, colour.R);
        SpreadFrom(lightG, colour.G);
        SpreadFrom(lightB, colour.B);

        void SpreadFrom(LightData light, float part)
        {
            light[x, y, z] = (byte)(255 * part);
            spreading.Enqueue((x, y, z));
            Spread(light);
        }
    }

    /// <summary>Carries light on from the waiting cells, one level weaker in each further cell; full blocks stop it.</summary>
    void Spread(LightData light)
    {
        while (spreading.TryDequeue(out var from))
        {
            var next = light[from.X, from.Y, from.Z] - LevelStep;
            if (next <= 0) continue;
            foreach (var (dx, dy, dz) in lightNeibours)
            {
                var (x, y, z) = (from.X + dx, from.Y + dy, from.Z + dz);
                if (!IsInWorld(x, y, z) || light[x, y, z] >= next || IsFullSolid(x, y, z)) continue;
                light[x, y, z] = (byte)next;
                spreading.Enqueue((x, y, z));
            }
        }
    }
}
