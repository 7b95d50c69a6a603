using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Finds whom a shooter means: avatars, monsters and devices that are no friends of his.</summary>
public static class Targets
{
    const float HalfWidth = 0.5f;

    static readonly List<Pawn> all = [];
    static (long Frame, BattleControllerScript? Battle) listedIn = (-1, null);

    /// <summary>Everybody who can be hurt, gathered once a frame.</summary>
    static List<Pawn> All
    {
        get
        {
            var now = (Time.Frame, Zolt.BCS);
            if (listedIn == now) return all;
            listedIn = now;
            all.Clear();
            all.AddRange(Scenes.All<Pawn>());
            return all;
        }
    }

    public static bool IsFoe(PlayerScript shooter, Pawn other) =>
        other != shooter && other is { IsAlive: true, dead: false }
        && (Zolt.BCS is not { gameMode: GameMode.teams or GameMode.cooperative } || other.getTeam() != shooter.team);

    /// <summary>The other fights on the shooter's side, and is alive.</summary>
    public static bool IsFriend(PlayerScript shooter, [NotNullWhen(true)] Pawn? other) => other is { dead: false } && !IsFoe(shooter, other);

    /// <summary>The first foe on the line of a shot, seen from above: he may stand higher or lower.</summary>
    public static Pawn? OnLine(PlayerScript shooter, Vector3 way, float reach)
    {
        var ahead = Vector3.Normalize(way with { Y = 0 });
        Pawn? first = null;
        foreach (var other in All)
        {
            if (!IsFoe(shooter, other)) continue;
            var there = (other.Transform.Position - shooter.Transform.Position) with { Y = 0 };
            var along = Vector3.Dot(there, ahead);
            if (along <= 0 || along > reach || (there - ahead * along).Length() > HalfWidth || !shooter.Sees(other)) continue;
            (first, reach) = (other, along);
        }
        return first;
    }

    public static IEnumerable<Pawn> Within(PlayerScript shooter, float reach) =>
        All.Where(other => IsFoe(shooter, other) && Vector3.Distance(other.Transform.Position, shooter.Transform.Position) <= reach);

    /// <summary>The nearest foe whom a turn of so many degrees meets.</summary>
    public static Pawn? Near(PlayerScript shooter, Vector3 way, float turn, float reach, bool seen = false)
    {
        Pawn? nearest = null;
        foreach (var other in All)
        {
            if (!IsFoe(shooter, other)) continue;
            var there = other.Transform.Position - shooter.Transform.Position;
            var distance = there.Length();
            if (distance > reach || turn < 180 && Angles.Between(way with { Y = 0 }, there with { Y = 0 }) > turn) continue;
            if (seen && !shooter.Sees(other)) continue;
            (nearest, reach) = (other, distance);
        }
        return nearest;
    }
}
