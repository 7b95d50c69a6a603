using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A mine on a wall: whoever crosses its beam sets it off. Friends see the beam in their own colour.</summary>
public sealed class LaserMine : MinaScript
{
    const float Longest = 4;                     // less than its blast reaches: whoever crosses the beam goes on before it bursts
    const float Height = 0.4f, Width = 0.3f;

    /// <summary>The beam, and the volume around it.</summary>
    public required LineRenderer line;
    public required BoxCollider beam;

    Quaternion reachesTo;

    protected override void OnStart()
    {
        base.OnStart();
        Reach();
    }

    /// <summary>Draws the beam again once the mine has turned: other clients hear a moment later which way it looks.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Transform.Rotation != reachesTo) Reach();
    }

    /// <summary>Draws the beam up to the next wall.</summary>
    void Reach()
    {
        reachesTo = Transform.Rotation;
        var length = Physics.Ray(Transform.Position + Transform.Forward * 0.1f, Transform.Forward, out var wall, Longest, GameLayerMask.solid) ? wall.Distance : Longest;
        line.Points = [Vector3.Zero, new Vector3(0, 0, length)];
        (beam.Center, beam.Size) = (new Vector3(0, 0, length / 2), new Vector3(Width, Height, length));
    }

    protected override void DisplayOnwner(PlayerScript ps)
    {
        base.DisplayOnwner(ps);
        if (Zolt.BCS is not { } battle) return;
        line.StartColor = line.EndColor = battle.teamColor[IsFriendly(ps) ? 1 : 0];
    }
}
