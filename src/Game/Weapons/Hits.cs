using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// The judge of all hits. Every client sees a shot, a blast, a zone; only one of them may hurt with it: the one that steers the attacker,
/// or, where there is none, the one that steers the victim. Every dealer of damage asks here.
/// </summary>
public static class Hits
{
    /// <summary>True on the client whose word counts for what this attacker does.</summary>
    public static bool Judges(Pawn attacker) => attacker.view is not { ViewId: > 0 } view || view.IsMine;

    /// <summary>Hands the hit to whatever the struck object belongs to.</summary>
    public static void Deliver(SceneObject struck, DamageMessage hit) => struck.SendUp("ApplyDamage", hit);
}
