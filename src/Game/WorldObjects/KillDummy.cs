using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Something to practise on: it shows what each hit does, falls, and gets up again. Each client has its own.</summary>
public sealed class KillDummy : Pawn
{
    const float HeadFactor = 1.5f, LiesFor = 10;

    int health;

    public int maxHealth = 100;

    /// <summary>Degrees from its front within which a kick throws it back.</summary>
    public float fatalAngle = 60;

    /// <summary>What falls and gets up, and where its head is hit.</summary>
    public required SceneObject figure, head;

    /// <summary>The dummy's head, a part of its drawing.</summary>
    SceneObject? drawnHead => figure.Find("head");

    /// <summary>Plays "kicked", "fall" and "up".</summary>
    public required ClipPlayer anim;

    public override bool isOnGround() => dead;

    protected override void OnStart() => health = maxHealth;

    [Hears(Messages.Damage)]
    void ApplyDamage(DamageMessage hit)
    {
        PlayerBlood(hit.damagePos, hit.damageDir, hit.weaponType);
        if (dead) return;
        var isHeadshot = hit.tr is { } struck && struck.Object.IsPartOf(head);
        var damage = isHeadshot ? (int)(hit.damage * HeadFactor) : hit.damage;
        health -= damage;
        damagePopupVisualization($"+{damage}", PlayerScript.Dealt);
        if (hit.weaponType == (short)WeaponType.Kick && Angles.Between(hit.damageDir with { Y = 0 }, Transform.Forward with { Y = 0 }) < fatalAngle) anim.Play("kicked");
        if (health > 0) return;
        drawnHead?.ActiveSelf = !isHeadshot;
        Die();
    }

    void Die()
    {
        dead = true;
        anim.Play("fall");
        Call(nameof(GetUp), LiesFor);
    }

    void GetUp()
    {
        dead = false;
        health = maxHealth;
        drawnHead?.ActiveSelf = true;
        anim.Play("up");
    }
}
