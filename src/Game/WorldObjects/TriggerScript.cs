namespace Vantor.Game;

/// <summary>A switch in the map that wires start from.</summary>
public class TriggerScript : GameMapItem
{
    public int x, y, z, type, state, delayTime, condActivate, condKey;

    /// <summary>Its number in the map, by which wires find it.</summary>
    public int id = -1;

    public readonly List<WireScript> wires = [];

    public void SetParameters(int x, int y, int z, int type, int state, int delayTime, int condActivate, int condKey, int id)
    {
        (this.x, this.y, this.z, this.type, this.state) = (x, y, z, type, state);
        (this.delayTime, this.condActivate, this.condKey, this.id) = (delayTime, condActivate, condKey, id);
    }

    public override void LoadMap(ZoltStream stream) => SetParameters(
        stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(),
        stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte());
}
