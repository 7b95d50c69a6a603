using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Stands for the block world towards the rest of the game: builds it when the battle scene starts and answers questions about it.</summary>
public sealed partial class WorldHolderScript : Component
{
    const int MostTransports = 1024;

    /// <summary>The map from above: its picture, the pixel at the world's middle, and how many pixels a block takes.</summary>
    public sealed record MiniMap(Texture? tx, Vector2 center, Vector2 mapscale);

    public MiniMap minimap = new(null, Vector2.Zero, Vector2.One);
    public int sizeX, sizeY, sizeZ;
    public PhysData physAreas = new();
    public BlockAssets? ASS;

    /// <summary>The map's file; where none is given, the one that the server client fetched.</summary>
    public byte[]? map;

    /// <summary>Where the battle camera waits until there is an avatar to follow.</summary>
    public Transform? battleCameraPos;

    public ItemPropsScript[] gameItems = [];

    public MonsterRespawnScript[] monsterRespawnS = [];
    public TransportRespawnScript[] transportRespawnS = [];

    /// <summary>When the monster or vehicle of each spawn point was lost.</summary>
    public float[] monsterLastDieTime = [];
    public readonly float[] transportLastDieTime = [.. Enumerable.Repeat(LongAgo, MostTransports)];

    /// <summary>A battle begins with all its vehicles, but for points that never have one.</summary>
    public const float LongAgo = -1e7f;

    /// <summary>The world has been built; a battle begins only then.</summary>
    public bool Ready { get; private set; }

    protected override void OnCreate() => Zolt.WHS = this;

    protected override void OnStart()
    {
        BlockWorld.ASS = ASS;
        if (battleCameraPos is { } place && Zolt.BCS?.battleCamera is { } camera)
        {
            camera.Transform.Position = place.Position;
            camera.Transform.Rotation = place.Rotation;
        }
        if (map is not null || Zolt.SS is not null) LoadWorld(map ?? Zolt.SS?.mapBytes);
        FindSpawnPoints();
    }

    protected override void OnDestroy()
    {
        if (Zolt.WHS == this) Zolt.WHS = null;
        Navigation.Clear();
    }

    void LoadWorld(byte[]? bytes)
    {
        var world = new SceneObject("WorldCubes").Add(new WorldCubes());
        BlockWorld.WCS = world;
        Scenes.Add(world.Object);
        try
        {
            world.LoadWorld(bytes ?? throw new InvalidDataException("The map has not arrived."));
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            Refuse(e.Message);
            return;
        }
        (sizeX, sizeY, sizeZ) = (world.sizeX, world.sizeY, world.sizeZ);
        minimap = new MiniMap(MapPicture.Draw(world), new Vector2(sizeX / 2, sizeZ / 2) * MapPicture.BlockPixels, new Vector2(MapPicture.BlockPixels));
        Navigation.Build(world);
        Ready = true;
    }

    static void Refuse(string reason)
    {
        Zolt.SS?.ForgetMapBytes();
        if (Zolt.OH is { } application) application.ServerError(Localize.T("map_error"), $"map: {reason}");
        else Log.Error($"The map can't be played: {reason}");
    }

    /// <summary>Lists the spawn points of the scene and of the map in the order of their creation, which is the same on every machine.</summary>
    void FindSpawnPoints()
    {
        monsterRespawnS = [.. Scenes.All<MonsterRespawnScript>()];
        transportRespawnS = [.. Scenes.All<TransportRespawnScript>()];
        if (monsterLastDieTime.Length < monsterRespawnS.Length) Array.Resize(ref monsterLastDieTime, monsterRespawnS.Length);
    }
}
