using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A door of two leaves.</summary>
public sealed class DoorDoubleScript : DoorScript
{
    public required SceneObject doorLeft, doorRight;

    protected override int Width => 2;

    public DoorDoubleScript() => doorStrength = 15;

    protected override void Turn(int state)
    {
        Turn(doorLeft, state switch { 1 => -90, 2 => 90, _ => 0 });
        Turn(doorRight, state switch { 1 => 270, 2 => 90, _ => 180 });
    }
}
