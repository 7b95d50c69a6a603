using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// What blows do to a body besides the damage: blood, and the push with which it falls.
partial class Pawn
{
    const int DF_CNT = 8;
    const float BellyFrom = 1.1f, BellyTo = 1.8f;        // a hit between these heights splashes more

    public readonly record struct DamageForce(Vector3 force, Vector3 pos, float time);

    /// <summary>The latest blows; the slot that is written next holds the oldest.</summary>
    readonly DamageForce[] _damageForce = new DamageForce[DF_CNT];
    int _damageForceNum;

    public void ApplyForce(Vector3 force, Vector3 hitPos)
    {
        _damageForce[_damageForceNum] = new DamageForce(force, hitPos, Time.Now);
        _damageForceNum = (_damageForceNum + 1) % DF_CNT;
    }

    /// <summary>Lets the fallen body fly as its last blows would have it, where they come from one moment.</summary>
    public void PopRigidDamageForce(SceneObject ragdoll)
    {
        if (Zolt.GPS is not { enableRForce: true } tuning) return;
        var latest = Blow(1);
        if (latest.time == 0 || Time.Now - latest.time > tuning.maximumRigidForceTime) return;
        var (force, point, count) = (Vector3.Zero, Vector3.Zero, 0);
        for (var back = 1; back <= DF_CNT; back++)
        {
            var blow = Blow(back);
            if (blow.time == 0 || latest.time - blow.time >= tuning.applyRigidForceTime) break;
            (force, point, count) = (force + blow.force * tuning.RigidForceMul, point + blow.pos, count + 1);
        }
        if (count > 0) Push(ragdoll, force, point / count, tuning.maximumRigidForceDist);
    }

    /// <summary>One of the last blows; 1 is the latest.</summary>
    DamageForce Blow(int back) => _damageForce[(_damageForceNum + DF_CNT - back) % DF_CNT];

    static void Push(SceneObject ragdoll, Vector3 force, Vector3 point, float reach)
    {
        var nearest = ragdoll.AllBelow<Body>().MinBy(body => Vector3.DistanceSquared(body.Transform.Position, point));
        if (nearest is not null && Vector3.Distance(nearest.Transform.Position, point) <= reach) nearest.Impulse(force, point);
    }

    public void PlayerBlood(Vector3 pos, Vector3 normal, int weaponType)
    {
        if (Zolt.ASS4 is { bulletImpactSounds: [var impact, ..] })
            Zolt.PlayClipAtPoint(impact, pos, 1, Chance.Between(0.9f, 1.05f));
        if (Zolt.GPS is { child: true } || Zolt.ASS3 is not { } effects) return;
        var turn = Angles.Look(normal);
        if (effects.bloodSplashFromBullets is { Length: > 0 } splashes)
            CachedObject.Instantiate(Chance.OneOf(splashes), pos, turn);
        var height = pos.Y - Transform.Position.Y;
        if (height is > BellyFrom and < BellyTo) effects.bloodSplash?.Spawn(pos, turn);
    }

    /// <summary>The template of the number that rises from a hit.</summary>
    public Template? damagePopup;

    /// <summary>Lets a word or a number rise over it.</summary>
    public void damagePopupVisualization(string text, int numberColor)
    {
        if (damagePopup is null) return;
        var beside = new Vector3(Chance.Between(-1, 1), 2, Chance.Between(-1, 1));
        CachedObject.Instantiate(damagePopup, Transform.Position + beside, damagePopup.Prototype.Transform.LocalRotation)
            .Get<PointTextScript>()?.SetText(text, numberColor);
    }
}
