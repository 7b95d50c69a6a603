using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// The item in hand. While its key is held one sees where it would go; let go, it flies there.
partial class PlayerScript
{
    const float FarthestThrow = 13;
    const int PreviewParts = 12;
    const float AboveGround = 0.03f;

    /// <summary>The player is aiming a throw.</summary>
    bool controlGranade1;

    /// <summary>The last frame in which the player aimed a throw.</summary>
    long aimedIn;

    /// <summary>Where the player points: the ground there, or at least a place as high as his own.</summary>
    public Vector3 AimedPlace
    {
        get
        {
            if (PointerAim.Ground(this) is { } ground) return ground;
            var place = PointerAim.Target(this) ?? myTransform.Position + myTransform.Forward * (hand.Record?.Distance ?? 1);
            return place - new Vector3(0, AimHeight, 0);
        }
    }

    /// <summary>Makes something thrown come down where he points.</summary>
    Vector3 ThrowForce => ForceTo(AimedPlace);

    Vector3 ForceTo(Vector3 place)
    {
        var from = Hand;
        var way = place - from;
        var level = (way with { Y = 0 }).Length();
        if (level > FarthestThrow) way = way with { X = way.X * FarthestThrow / level, Z = way.Z * FarthestThrow / level };
        return Ballistics.At45(from, from + way);
    }

    Vector3 Hand => weaponObjHand?.Transform.Position ?? Muzzle;

    /// <summary>Gives up a throw that was aimed when the player died or opened a menu.</summary>
    void LowerItem()
    {
        if (!controlGranade1 || aimedIn >= Time.Frame - 1) return;
        controlGranade1 = false;
        shootingSectorController?.ClearMesh();
    }

    void TendItem(UIHUD? hud)
    {
        var item = slots.Entries[ItemSlot];
        var wasAimed = controlGranade1;
        var isItem = item.Type == InventarType.items;
        controlGranade1 = isItem && ZoltInput.GetKey(BattleKeys.Throw);
        aimedIn = Time.Frame;
        if (!isItem) return;
        if (ZoltInput.GetKeyDown(BattleKeys.ThrowAtFoe))
        {
            var foe = Targets.Near(this, myTransform.Forward, 360, FarthestThrow, seen: true);
            DoUseMagic(item.Num, foe is null ? ThrowForce : ForceTo(foe.Transform.Position));
        }
        if (Zolt.ASS3?.gameItemsGO.ElementAtOrDefault(item.Num)?.Prototype.Get<MagicItem>() is { isThrown: false })
        {
            if (controlGranade1 && !wasAimed) SetDown(item.Num, hud);
            return;
        }
        if (controlGranade1) Preview(item);
        if (!wasAimed || controlGranade1) return;
        shootingSectorController?.ClearMesh();
        if (supplies.Count(item) > 0) DoUseMagic(item.Num, ThrowForce);
    }

    /// <summary>Throws a grenade; the weapon waits for a moment.</summary>
    public void _ThrowGrenade(MagicGrenade mgs, float speed, Vector3 direction)
    {
        trigger.Wait(playerConfig.throwDeltaTime);
        StopAiming();
        if (dead) return;
        anim?.Trigger("Throw");
        mgs.Use(this, speed, direction);
    }

    /// <summary>The height at which the ring is drawn: on the ground of a pond nobody would see it, so there it lies on the water.</summary>
    static float Surface(Vector3 ground)
    {
        var height = ground.Y;
        while (Zolt.WHS?.GetCubePhysType(ground with { Y = height + BodyMiddle }) == CubePhys.water) height++;
        return height;
    }

    void Preview(FastInventar item)
    {
        if (shootingSectorController is not { } aid) return;
        if (supplies.Count(item) < 1)
        {
            aid.ClearMesh();
            return;
        }
        var radius = Zolt.IS?.itemDesc.ElementAtOrDefault(item.Num) is GrenadeItemDesc grenade ? grenade.explosionRadius : 0;
        var hand = myTransform.PointToLocal(Hand) with { X = 0 };
        var ground = new Vector3(0, Surface(AimedPlace) - myTransform.Position.Y + AboveGround, 0);
        aid.DrawGranadeTrajectory(PreviewParts, ThrowForce.Length(), MathF.PI / 4, 0.1f, hand, radius, ground);
    }
}
