using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// The ground on which one may stay: a circle that closes in on a point which all clients draw from the room's name. Whoever is outside is
/// hurt, by the client that steers him. The height of the ground doesn't count. When the battle's time is over, nothing is left.
/// </summary>
public sealed class BattleZoneMesh : Component
{
    /// <summary>Marks the corners between which the last point may lie.</summary>
    public const string CornerTag = "ZoneCorner";

    /// <summary>What lies outside, and the line around what is left: in the world and on the maps.</summary>
    public static readonly Color Burning = Color.Hex(0xE5334B, 0.34f), Edge = Color.Hex(0xFFD9A0, 0.9f);

    const int LargestShare = 63;                 // six bits of the code for each axis

    public float startRadius = 120;

    /// <summary>The width of the line around it, as a share of its radius.</summary>
    public float startWidht = 0.02f;

    public int damage = 8;

    /// <summary>Seconds between two hits.</summary>
    public float delayAttack = 1;

    /// <summary>Draws what lies outside.</summary>
    public MeshRenderer? VisionMeshFilter;

    readonly Dictionary<PlayerScript, float> waitToNexAttack = [];
    [Fresh] ZoneRing? ring;
    Vector3 narrowingPoint;
    float radius;
    Vector3 centre;

    public float sizeZone => 2 * radius;

    public Vector3 GetCentr() => centre;

    protected override void OnCreate() => Narrow(0);

    // ---- where it ends ----

    /// <param name="code">12 bits; the same for all clients of a room</param>
    public void SetNarrowingPoint(int code)
    {
        var corners = Scenes.WithTag(CornerTag).Select(static corner => corner.Transform.Position).ToArray();
        if (corners.Length == 0) corners = [Transform.Position];
        narrowingPoint = PointFor(code, corners) with { Y = Transform.Position.Y };
    }

    public static Vector3 PointFor(int code, IReadOnlyCollection<Vector3> corners)
    {
        var (x, z) = ((code & LargestShare) / (float)LargestShare, (code >> 6 & LargestShare) / (float)LargestShare);
        return new(Blend.Lerp(corners.Min(static corner => corner.X), corners.Max(static corner => corner.X), x), 0,
            Blend.Lerp(corners.Min(static corner => corner.Z), corners.Max(static corner => corner.Z), z));
    }

    public Vector3 NarrowingPoint => narrowingPoint;

    // ---- how far it has come ----

    /// <summary>Every frame of a battle in which it counts.</summary>
    public void Follow(BattleControllerScript battle)
    {
        Narrow(battle.gameTime / battle._gameMaxTime);
        if (VisionMeshFilter is { } shown && battle.ps is { IsAlive: true } own) Draw(shown, own);
    }

    /// <summary>At the height of the player's feet: there one sees exactly where it ends.</summary>
    void Draw(MeshRenderer shown, PlayerScript own)
    {
        ring ??= new ZoneRing(startRadius);
        ring.Bend(centre - Transform.Position, radius, 1 - startWidht);
        shown.Mesh = ring.Mesh;
        shown.Transform.Position = Transform.Position with { Y = own.Transform.Position.Y };
    }

    /// <param name="share">Of its whole way, 0 to 1.</param>
    public void Narrow(float share)
    {
        share = Math.Clamp(share, 0, 1);
        radius = startRadius * (1 - startWidht) * (1 - share);
        centre = share == 0 ? Transform.Position : Blend.Lerp(Transform.Position, narrowingPoint, share);
    }

    public bool CheckPos(Vector3 place) => ((place - centre) with { Y = 0 }).Length() < radius;

    // ---- whoever stays outside ----

    /// <summary>Every frame of an avatar that this client steers.</summary>
    public void Attack(PlayerScript avatar, BattleControllerScript battle)
    {
        if (avatar.dead || battle.gameProcess != BattleControllerScript.GameProcess.game) return;
        if (waitToNexAttack.GetValueOrDefault(avatar) > Time.Now) return;
        waitToNexAttack[avatar] = Time.Now + delayAttack;
        if (CheckPos(avatar.Transform.Position)) return;
        avatar.ApplyDamage(new DamageMessage
        {
            id_killer = DamageMessage.Environment, damage = (short)damage, weaponType = (short)WeaponType.Melee, damagePos = new(0, DamageRules.BelowWorld - 50, 0),
        });
    }
}
