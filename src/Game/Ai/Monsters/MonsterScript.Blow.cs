using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// A monster's blows, and its voice. Everybody sees it strike; the blow lands when the arm comes down, if its victim is still there.
partial class MonsterScript
{
    const float Breast = 1.3f;

    /// <summary>How far it strikes, how often, and how hard.</summary>
    public float distToHit = 1.5f, hitDeltaTime = 1, hitDamage = 10;

    /// <summary>What it carries, if anything. It falls when the monster dies.</summary>
    public SceneObject? weaponGO;

    protected float lastHitTime;

    bool Reaches(Pawn target) => Vector3.Distance(Transform.Position, target.ClosestPoint(Transform.Position)) <= distToHit;

    void Attack()
    {
        if (targetPlayer is not { } target) monsterBhv = MonsterBhv.attackWalk;
        else if (target.dead) monsterBhv = MonsterBhv.idle;
        else if (Reaches(target))
        {
            if (Time.Now - lastHitTime <= hitDeltaTime) return;
            lastHitTime = Time.Now;
            Tell(nameof(_CreateHit), Receivers.All);
        }
        else if (Time.Now - lastHitTime > hitDeltaTime) monsterBhv = MonsterBhv.attackWalk;
    }

    [RoomMessage(From.Owner)]
    void _CreateHit()
    {
        if (dead) return;
        lastUpdateTime = Time.Now;
        Say(attackSound);
        nextRoarTime = Time.Now + (attackSound?.Length ?? Chance.Between(0, 0.2f)) + 0.5f;
        anim?.Trigger("IsAttack");
        weaponGO?.Send(Messages.MonsterStrikes);
        nextMoveTime = Time.Now + hitDeltaTime;
    }

    /// <summary>Lands the blow: the clip calls this when the monster's arm is down.</summary>
    public void AE_Attack()
    {
        if (isOwn) RealHit();
    }

    void RealHit()
    {
        if (dead || isBlocked || targetPlayer is not { IsAlive: true } target || !Reaches(target) || ClosedDoorAhead() is not null) return;
        var struck = target.Transform.Position + new Vector3(0, Breast, 0);
        var back = Transform.Position + new Vector3(0, Breast, 0) - struck;
        var blow = new DamageMessage(this, (short)hitDamage, WeaponType.Melee) { team = MonsterTeam, damagePos = struck, dist = back.Length() };
        blow.damageDir = blow.dist > 0 ? back / blow.dist : Vector3.UnitY;
        Hits.Deliver(target.Object, blow);
    }

    // ---- its voice ----

    public SoundClip? attackSound;
    public SoundClip[] roarSound = [], deadSound = [];

    /// <summary>The shortest and the longest silence between two roars.</summary>
    public Vector2 roarDeltaTime = new(3, 9);

    float nextRoarTime;

    void Roar()
    {
        if (Time.Now <= nextRoarTime) return;
        if (roarSound.Length > 0) Say(Chance.OneOf(roarSound));
        nextRoarTime = Time.Now + Chance.Between(roarDeltaTime.X, roarDeltaTime.Y);
    }

    void Say(SoundClip? clip)
    {
        if (clip is null || Object.Get<SoundSource>() is not { } voice) return;
        voice.Clip = clip;
        voice.Play();
    }
}
