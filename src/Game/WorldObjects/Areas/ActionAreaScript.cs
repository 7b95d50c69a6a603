using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A box of blocks between two corner cells that a switch moves: a door that slides up or aside, a lift, or a force field.</summary>
public class ActionAreaScript : GameMapItem
{
    const int Whole = 255;                       // a door's place as maps write it
    const float Travel = 10;                     // how often it makes its whole way in a second, at the greatest speed
    const float Body = 0.45f;                    // blocks that a figure takes to every side of its middle

    public int x1, y1, z1, x2, y2, z2, materialType, status, soundType, prop1, prop2, prop3;
    public AAType type;

    /// <summary>0 for a closed door, 1 for an open one.</summary>
    public float coordState = 1;

    /// <summary>Its number in the map, by which wires find it.</summary>
    public int id = -1;

    /// <summary>The layers of a door; the first one stays where it is, and the others gather there.</summary>
    public SceneObject[] AAsamples { get; private set; } = [];

    /// <summary>How many cells the last layer travels, and from the first one to the next.</summary>
    int maxHeight;
    Vector3 step;

    public void SetParameters(int x1, int y1, int z1, int x2, int y2, int z2, int type, int materialType, int status, int coordState,
        int soundType, int prop1, int prop2, int prop3, int id)
    {
        var world = Object.GetAbove<WorldCubes>();
        (this.x1, this.y1, this.z1) = (Within(x1, world?.sizeX), y1, Within(z1, world?.sizeZ));
        (this.x2, this.y2, this.z2) = (Within(x2, world?.sizeX), y2, Within(z2, world?.sizeZ));
        (this.type, this.materialType, this.status, this.soundType) = ((AAType)type, materialType, status, soundType);
        (this.prop1, this.prop2, this.prop3, this.id) = (prop1, prop2, prop3, id);
        this.coordState = coordState / (float)Whole;
        if (IsDoor) world?.Bar(new((int)Min.X, (int)Min.Y, (int)Min.Z, (int)Max.X, (int)Max.Y, (int)Max.Z));
        RecreateSamples();
        Show();
    }

    static int Within(int at, int? size) => at > size ? 0 : at;

    /// <summary>Takes over a changed state: the area is switched, or goes on from another place. Its blocks stay the same.</summary>
    public void UpdateParameters(int x1, int y1, int z1, int x2, int y2, int z2, int type, int materialType, int status, int coordState,
        int soundType, int prop1, int prop2, int prop3, int id)
    {
        (this.status, this.soundType, this.prop1, this.prop3) = (status, soundType, prop1, prop3);
        this.coordState = coordState / (float)Whole;
        Show();
    }

    public override void LoadMap(ZoltStream stream) => SetParameters(
        stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(),
        stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), (int)(coordState * Whole),
        stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte());

    // ---- its parts ----

    protected Vector3 Min => new(Math.Min(x1, x2), Math.Min(y1, y2), Math.Min(z1, z2));
    protected Vector3 Max => new(Math.Max(x1, x2), Math.Max(y1, y2), Math.Max(z1, z2));

    bool IsDoor => type is AAType.doorVertical or AAType.doorHorizontal;

    protected virtual void RecreateSamples()
    {
        foreach (var old in AAsamples) old.Destroy();
        AAsamples = [];
        if (type == AAType.forceField) AAsamples = [SlabMesh.Build(this, Min, Max - Min + Vector3.One, materialType)];
        if (!IsDoor || Direction() is not { } way) return;
        step = way;
        var size = Max - Min + Vector3.One;
        var count = (int)MathF.Abs(Vector3.Dot(size, way));
        var thin = size - Vector3.Abs(way) * (count - 1);
        // Towards smaller coordinates it begins at the greatest.
        var first = Vector3.Dot(way, Vector3.One) < 0 ? Min + Vector3.Abs(way) * (count - 1) : Min;
        maxHeight = count - 1;
        AAsamples = [.. Enumerable.Range(0, count).Select(layer => SlabMesh.Build(this, first + way * layer, thin, materialType))];
    }

    /// <summary>The step from the layer that stays to the next one; none for a kind that maps don't know.</summary>
    Vector3? Direction() => type == AAType.doorVertical ? -Vector3.UnitY : prop2 switch
    {
        0 => -Vector3.UnitX,
        1 => -Vector3.UnitZ,
        2 => Vector3.UnitX,
        3 => Vector3.UnitZ,
        _ => null,
    };

    protected virtual void Show()
    {
        if (type == AAType.forceField && AAsamples is [var field]) field.ActiveSelf = status == 1;
        if (!IsDoor || AAsamples.Length == 0) return;
        var first = AAsamples[0].Transform.Position;
        for (var layer = 1; layer < AAsamples.Length; layer++)
            AAsamples[layer].Transform.Position = first + step * MathF.Min(maxHeight * (1 - coordState), layer);
    }

    protected override void OnUpdate()
    {
        if (!IsDoor || status is not (0 or 1)) return;
        var next = Blend.Towards(coordState, status, Time.Delta * Travel / (prop1 + 1));
        if (next == coordState || next < coordState && IsInTheWay()) return;
        coordState = next;
        Show();
    }

    /// <summary>Somebody stands where the area closes: nobody is walled in.</summary>
    bool IsInTheWay()
    {
        var (low, high) = (Min - new Vector3(0.5f + Body), Max + new Vector3(0.5f + Body));
        foreach (var somebody in Scenes.All<Pawn>())
        {
            var at = somebody.Transform.Position;
            if (!somebody.dead && at.X > low.X && at.X < high.X && at.Z > low.Z && at.Z < high.Z && at.Y > low.Y - 1 && at.Y < high.Y) return true;
        }
        return false;
    }

    // ---- switched by a wire ----

    void Command_On() => Switch(1);
    void Command_Off() => Switch(0);
    void Command_Toggle() => Switch(1 - status);

    void Switch(int to) => Zolt.BCS?.NO.SetAAParameters(x1, y1, z1, x2, y2, z2, (int)type, materialType, to, (int)(coordState * Whole),
        soundType, prop1, prop2, prop3, id, Zolt.GPS?.playerId ?? 0);
}
