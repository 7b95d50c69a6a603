using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Where a bomb may be planted.</summary>
public class BombRespawnScript : GameMapItem
{
    public int x, y, z;

    /// <summary>Only marks the place, and is in nobody's way.</summary>
    public Collider? col;

    public override void LoadMap(ZoltStream stream) => (x, y, z) = (stream.ReadByte(), stream.ReadByte(), stream.ReadByte());

    protected override void OnStart()
    {
        col?.Enabled = false;
        if (Zolt.BCS is { gameType: not GameType.bomb }) Object.ActiveSelf = false;
    }
}
