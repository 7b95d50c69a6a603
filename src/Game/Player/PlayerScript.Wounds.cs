using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// A hit on the avatar. The client that judged it reckons what distance and armour leave of it, and tells the room by the shortest message;
// then everybody shows it, and the client that steers the avatar takes it off its health.
partial class PlayerScript
{
    const float AimedHeight = 0.7f;              // of the body's height, where shots start and end that nobody knows better

    /// <summary>Seconds from one wound that others deal to the next that is seen, and how much of that may come at once: loads of shot, from several foes.</summary>
    const float BetweenSeen = 0.05f, SeenAtOnce = 1.5f;

    public const int Suffered = 0, Dealt = 1, Gained = 2;            // colours of the numbers over an avatar

    readonly Allowance seen = new();

    readonly record struct Wound(Pawn? Killer, int KillerId, short WeaponType, short Damage, Vector3 From, Vector3 At);

    // ---- on the client that judged it ----

    /// <summary>Whoever deals damage sends this to what it struck.</summary>
    [Hears(Messages.Damage)]
    public void ApplyDamage(DamageMessage hit)
    {
        if (Zolt.BCS is not { } battle || !isUp) return;
        if (vitals.IsSafe)
        {
            Zolt.ASS3?.sparksMetal?.Spawn(hit.damagePos, Angles.Look(hit.damageDir));
            return;
        }
        PlayerBlood(PointOf(hit), hit.damageDir, hit.weaponType);
        if (DamageRules.Spares(this, hit, battle.rules)) return;
        var attacker = battle.FindPlayerById(hit.id_killer);
        if (attacker is { isLocal: true }) attacker.DamageOther(this);
        if (!battle.IsNormPing(Net.Client.Ping)) battle.LaggerInfo();
        Report(hit, attacker, What(hit));
    }

    /// <summary>The damage that is left.</summary>
    short What(DamageMessage hit)
    {
        var weapon = Zolt.IS?.weaponParams.ElementAtOrDefault(hit.weaponType);
        var left = hit.damage;
        if (weapon is not null && Zolt.GPS is { } tuning) left = DamageRules.AtDistance(left, weapon, hit.dist, tuning);
        var height = (PointOf(hit).Y - myTransform.Position.Y) / playerConfig.height;
        return DamageRules.ThroughArmour(left, Zolt.IS?.chars.ElementAtOrDefault(_playerChar), dressScript, height, weapon);
    }

    Vector3 PointOf(DamageMessage hit) =>
        hit.damagePos == Vector3.Zero ? myTransform.Position + new Vector3(0, playerConfig.headHeight, 0) : hit.damagePos;

    void Report(DamageMessage hit, PlayerScript? attacker, short damage)
    {
        var point = PointOf(hit);
        var source = hit.damagePos + hit.damageDir * hit.dist;
        var isSpokenFor = attacker is { isLocal: false };        // a bot's client speaks for it, and a trap's owner isn't asked
        if (hit.id_killer < 0 || isLocal && attacker != this || isSpokenFor)
        {
            Tell(nameof(_ApplyDamage0), Receivers.All, (short)hit.id_killer, hit.weaponType, damage, new Vector3i(source), new Vector3i(point));
            return;
        }
        var from = attacker is null ? point.Y : attacker.myTransform.Position.Y + AimedHeight * attacker.getHeight();
        if (!IsPlainWay(source with { Y = from }, point))
        {
            Tell(nameof(_ApplyDamageX), Receivers.All, hit.weaponType, damage, new Vector3i(source), new Vector3i(point));
            return;
        }
        var (column, struck) = (encodePosXZ(source), encodePosXZ(hit.damagePos));
        var height = (short)((point.Y - myTransform.Position.Y) * 100);
        if (attacker?.currentWeapon == hit.weaponType) Tell(nameof(_ApplyDamage), Receivers.All, damage, column, struck, height);
        else Tell(nameof(_ApplyDamage2), Receivers.All, hit.weaponType, damage, column, struck, height);
    }

    /// <summary>Whole blocks are enough to tell where a shot came from, unless a wall would then stand in its way.</summary>
    bool IsPlainWay(Vector3 from, Vector3 to)
    {
        from = decodePosXZ(encodePosXZ(from)) with { Y = from.Y };
        to = decodePosXZ(encodePosXZ(to)) with { Y = to.Y };
        var length = Vector3.Distance(from, to);
        return !Physics.Ray(from, to - from, out var wall, length, GameLayerMask.solid) || length - wall.Distance <= playerConfig.rayCastDist;
    }

    // ---- the forms in which a hit travels ----

    /// <summary>A hit with the weapon in the sender's hand. Places are whole blocks.</summary>
    [RoomMessage(From.Anyone)]
    public void _ApplyDamage(short damage, short from, short at, short height, MessageInfo info) =>
        _ApplyDamage2((short)(FromRelay(info.Sender)?.currentWeapon ?? (int)WeaponType.Melee), damage, from, at, height, info);

    /// <summary>A hit with anything else of the sender's, such as a mine.</summary>
    [RoomMessage(From.Anyone)]
    public void _ApplyDamage2(short weaponType, short damage, short from, short at, short height, MessageInfo info)
    {
        var killer = FromRelay(info.Sender);
        var source = decodePosXZ(from) with { Y = killer?.Breast.Y ?? 0 };
        Suffer(WoundBy(killer, weaponType, damage, source, decodePosXZ(at) with { Y = myTransform.Position.Y + height / 100f }), info);
    }

    /// <summary>A hit with exact places.</summary>
    [RoomMessage(From.Anyone)]
    public void _ApplyDamage3(short weaponType, short damage, Vector3 from, Vector3 at, MessageInfo info) =>
        Suffer(WoundBy(FromRelay(info.Sender), weaponType, damage, from, at), info);

    /// <summary>A hit whose places are nearly exact: whole blocks would put a wall in its way.</summary>
    [RoomMessage(From.Anyone)]
    public void _ApplyDamageX(short weaponType, short damage, Vector3i from, Vector3i at, MessageInfo info) =>
        _ApplyDamage3(weaponType, damage, from, at, info);

    /// <summary>
    /// A hit by somebody other than the sender: a bot or a monster that he steers. Of the surroundings, and of what lies about, the victim's
    /// own client tells; but while he sits in a car, the client that steers the car tells what the surroundings do to all in it.
    /// </summary>
    [RoomMessage(From.Anyone)]
    public void _ApplyDamage0(short killerId, short weaponType, short damage, Vector3i from, Vector3i at, MessageInfo info)
    {
        if (Zolt.BCS is not { } battle) return;
        Pawn? killer = killerId < 0 ? battle.FindPawnById(-killerId) : battle.FindPlayerById(killerId);
        var isHis = killerId == DamageMessage.Environment ? transportToDriveScript?.view?.Owner == info.Sender
            : killer is null || killer.view?.Owner == info.Sender;
        if (!IsHearsay(info) || isHis) Suffer(new Wound(killer, killerId, weaponType, damage, from, at), info);
    }

    static Wound WoundBy(PlayerScript? killer, short weaponType, short damage, Vector3 from, Vector3 at) =>
        new(killer, killer?.onlineId ?? DamageMessage.NoKiller, weaponType, damage, from, at);

    Vector3 Breast => myTransform.Position + new Vector3(0, AimedHeight * getHeight(), 0);

    // ---- what it does ----

    void Suffer(Wound wound, MessageInfo info)
    {
        if (dead || Zolt.BCS is not { } battle || !Counts(wound, info, battle.gameMode)) return;
        var damage = DamageRules.Softened(wound.Damage, wound.WeaponType, wound.Killer, Zolt.IS?.chars.ElementAtOrDefault(_playerChar));
        vitals.Count(damage, isOwn: wound.Killer is PlayerScript { isLocal: true });
        var way = wound.At - wound.From;
        var weapon = Zolt.IS?.weaponParams.ElementAtOrDefault(wound.WeaponType);
        if (weapon is not { weaponGroup: InventoryScript.WeaponGroup.melee } && way.LengthSquared() > 0)
            ApplyForce(Vector3.Normalize(way) * damage, wound.At);
        var isOwnHit = info.Sender is { IsLocal: true };
        var isSeen = damage > 0 && (isOwnHit || seen.Allows(Time.Real, BetweenSeen, SeenAtOnce));
        if (isSeen && !isOwnHit) PlayerBlood(wound.At, -way, wound.WeaponType);
        if (damage > 0) anim?.Trigger("Flinch");
        if (isSeen) ShowNumber(wound.Killer, damage);
        if (viewType == Local) Lose(damage, wound, battle);
        else if (!bot && vitals.DamageTaken > 2 * maxHealth) Vote(wound, damage);
    }

    /// <summary>Calls an avatar dead whose own client should have done so long ago. All clients count the same hits, so all say it after the same one.</summary>
    void Vote(in Wound wound, short damage)
    {
        vitals.ForgetDamage();
        DieOf(wound, damage);
    }

    bool Counts(in Wound wound, MessageInfo info, GameMode mode)
    {
        var age = Net.Client.ServerTime - info.Seconds;
        if (age > playerConfig.allowableDelay)
        {
            Net.Complain($"A hit on {playerName} came {age:0.0} s late.");
            return false;
        }
        if (mode != GameMode.cooperative && wound.KillerId != DamageMessage.Environment && !IsBy(wound)) return false;
        if (mode == GameMode.cooperative && wound is { WeaponType: (short)WeaponType.Melee, Killer: MonsterScript monster } && IsTooFar(monster)) return false;
        if (!IsHearsay(info)) return true;
        return wound.Damage >= 0 && (viewType == Local || Net.Client.Ping <= playerConfig.damagePing);
    }

    /// <summary>The monster is too far away to have struck: another client runs it, and has not heard yet that the avatar has got away.</summary>
    bool IsTooFar(MonsterScript monster) =>
        !Hits.Judges(monster) && Vector3.Distance(monster.Transform.Position, myTransform.Position) > monster.distToHit + monster.runSpeed / 4;

    /// <summary>The hit has a dealer who was alive when he dealt it; only what he left lying about may outlive him.</summary>
    bool IsBy(in Wound wound)
    {
        if (wound.Killer is null)
        {
            Net.Complain($"Nobody known has hit {playerName}.");
            return false;
        }
        var outlives = wound.WeaponType is (short)WeaponType.LandMine or (short)WeaponType.Grenade;
        return outlives || wound.Killer is not PlayerScript { dead: true } || wound.Killer == this;
    }

    void ShowNumber(Pawn? killer, short damage)
    {
        if (isLocal) damagePopupVisualization($"{damage}", Suffered);
        else if (killer is PlayerScript { isLocal: true }) damagePopupVisualization($"{damage}", Dealt);
    }

    void Lose(short damage, in Wound wound, BattleControllerScript battle)
    {
        if (vitals.IsSafe) return;
        vitals.Hurt(damage);
        if (isLocal) Feel(damage, wound, battle);
        else Object.Get<BotScript>()?.HurtBy(wound.Killer);
        if (health <= 0) DieOf(wound, damage);
    }

    void Feel(short damage, in Wound wound, BattleControllerScript battle)
    {
        if (Zolt.ASS4 is { painSounds: [var cry, ..] }) Zolt.PlayClipAtPoint(cry, myTransform.Position);
        var shake = playerConfig.damageShake;
        folow?.SetOffset(Chance.InSphere() * shake.Amplitude * damage, shake.Duration);
        if (wound.WeaponType != (short)WeaponType.Gravity && wound.KillerId != DamageMessage.Environment) battle.hud?.damages?.ShowDamageSprite(Time.Now, wound.From, this);
        vitals.Feel(damage);
    }

    void DieOf(in Wound wound, short damage) => Die(wound.KillerId, pointsForKillMe, IsHeadshot(wound), wound.WeaponType, damage);

    bool IsHeadshot(in Wound wound)
    {
        var height = wound.At.Y - myTransform.Position.Y;
        return wound.WeaponType >= 0 && height > playerConfig.headHeight && height < playerConfig.height;
    }
}
