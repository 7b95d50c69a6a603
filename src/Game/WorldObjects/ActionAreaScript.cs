namespace Vantor.Game;

/// <summary>A door, lift or force field between two corner cells.</summary>
public class ActionAreaScript : GameMapItem
{
    public int x1, y1, z1, x2, y2, z2, type, materialType, status, coordState, soundType, prop1, prop2, prop3;

    /// <summary>Its number in the map, by which wires find it.</summary>
    public int id;

    public void SetParameters(int x1, int y1, int z1, int x2, int y2, int z2, int type, int materialType, int status, int coordState,
        int soundType, int prop1, int prop2, int prop3, int id)
    {
        (this.x1, this.y1, this.z1, this.x2, this.y2, this.z2) = (x1, y1, z1, x2, y2, z2);
        (this.type, this.materialType, this.status, this.coordState, this.soundType) = (type, materialType, status, coordState, soundType);
        (this.prop1, this.prop2, this.prop3, this.id) = (prop1, prop2, prop3, id);
    }

    /// <summary>It is switched, or goes on from another state; what it is made of stays.</summary>
    public void UpdateParameters(int x1, int y1, int z1, int x2, int y2, int z2, int type, int materialType, int status, int coordState,
        int soundType, int prop1, int prop2, int prop3, int id) =>
        (this.status, this.coordState, this.soundType, this.prop1, this.prop3) = (status, coordState, soundType, prop1, prop3);

    public override void LoadMap(ZoltStream stream) => SetParameters(
        stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(),
        stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), coordState,
        stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte(), stream.ReadByte());
}
