using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>
/// A bot in a battle royale, on the client that runs it. It waits out of the world until that client's player comes near, begins with a pistol,
/// and flees the zone.
/// </summary>
public class RoyaleBotScript : BotScript
{
    const int SoonestFind = 45, LatestFind = 130;        // seconds with the pistol
    const float GoesInwards = 5, GoesToOwner = 1;
    const float Sight = 18;              // blocks in which its player would see it appear

    /// <summary>What a bot may have found beside its weapon: it gets one of these.</summary>
    static readonly FastInventar[] finds =
        [KnownEntries.FragGrenade, KnownEntries.Mine, KnownEntries.BarbedWire, KnownEntries.Ammunition, KnownEntries.FirstAidKit];

    public required BattleRoyale royale { get; init; }

    /// <summary>Where it is going to appear; none once it has.</summary>
    Vector3? startPos;

    float timeGoToCentr, timeGoToOwner;

    static bool HasCompany => Net.Client.Players.Count > 1;

    protected override void OnStart()
    {
        base.OnStart();
        startPos = Transform.Position;
        if (royale.PistolStart) Call(nameof(RebuildFastInventory), Chance.Next(SoonestFind, LatestFind));
    }

    protected override void OnUpdate()
    {
        if (!royale.battle.startFreeze && !avatar.dead && startPos is { } place && !Appears(place)) return;
        base.OnUpdate();
        if (!royale.battle.startFreeze) avatar.view?.Group = Group;
    }

    /// <summary>The group of clients that hear of the bot: those around its zone, but everybody once it is dead.</summary>
    byte Group => avatar.dead || !HasCompany ? (byte)0 : royale.interestZones?.GroupAt(Transform.Position) ?? 0;

    // ---- out of the world, and into it ----

    /// <summary>True while the bot still waits out of the world: nobody sees it, so nobody notices how it falls.</summary>
    public bool CanRandomDie => startPos is not null && !avatar.dead && Transform.Position.Y < DamageRules.BelowWorld;

    public bool IsDead => avatar.dead;

    public void DieInvisible(RoyaleBotScript killer) => avatar.Die(killer.avatar.onlineId, 0, false, (short)killer.avatar.currentWeapon, 0);

    bool Appears(Vector3 place)
    {
        if (royale.battleZone is { } zone && !zone.CheckPos(place)) startPos = place = royale.OffsetToCenter(place);
        avatar.view?.Group = 0;
        if (royale.interestZones is { } zones && !zones.CheckWhatInZone(place))
        {
            if (!CanRandomDie) avatar.ParkFarBelow();
            return false;
        }
        startPos = null;
        if (Transform.Position.Y < DamageRules.BelowWorld) avatar.Teleport(OutOfSight(place), Vector3.Zero);
        return true;
    }

    /// <summary>Moves a place out of the player's sight, so that nobody appears before his eyes.</summary>
    Vector3 OutOfSight(Vector3 place)
    {
        if (royale.battle.ps is not { IsAlive: true } own) return royale.GroundAt(place);
        var way = (place - own.Transform.Position) with { Y = 0 };
        if (way.Length() < 1) way = Vector3.UnitZ;
        return royale.GroundAt(way.Length() >= Sight ? place : own.Transform.Position + Vector3.Normalize(way) * Sight);
    }

    // ---- where to ----

    protected override Vector3? Refuge(BattleControllerScript battle)
    {
        if (HasCompany && royale.interestZones is { } zones && !zones.CheckWhatInZone(Transform.Position)) timeGoToOwner = Time.Now + GoesToOwner;
        else if (royale.battleZone is { } zone && !zone.CheckPos(Transform.Position)) timeGoToCentr = Time.Now + GoesInwards;
        if (timeGoToOwner > Time.Now && battle.ps is { IsAlive: true } own) return own.Transform.Position;
        return timeGoToCentr > Time.Now ? royale.battleZone?.GetCentr() : null;
    }

    // ---- what it carries ----

    public override FastInventar[] MakeInventory() => cachedInventory ??= royale.PistolStart ? Slots(KnownEntries.Pistol.Num, FastInventar.NONE) : Found();

    FastInventar[] Found() => Slots(ChooseWeapon(), Chance.OneOf(finds));

    /// <summary>Gives the bot something better than its pistol, as if it had found it.</summary>
    void RebuildFastInventory()
    {
        if (avatar.dead || avatar.owner is not RelayBotPlayer record) return;
        cachedInventory = Found();
        avatar.slots.Fill(cachedInventory);
        record.Write(new PropertyTable { [RoomKeys.Weapon] = cachedInventory[PlayerScript.MainSlot].Num, [RoomKeys.BotItem] = cachedInventory[PlayerScript.ItemSlot].Num });
        avatar.ChoseFirstAvailWeapon();
        royale.battle.SyncBot(record);
    }
}
