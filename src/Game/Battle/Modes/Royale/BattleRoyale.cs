using Vantor.Engine;

namespace Vantor.Game;

/// <summary>All land where they chose, nobody returns, and the ground on which one may stay shrinks until one is left.</summary>
public partial class BattleRoyale : ShooterController
{
    const float BetweenCounts = 1;

    BattleRoyaleConfigObj config = new();
    float nextCheckTime;
    bool wasAlone, theEnd;

    public BattleZoneMesh? battleZone { get; private set; }
    public InterestZonesScript? interestZones { get; private set; }
    LootSpawner? lootSpawner;

    public override void Initialize()
    {
        if (battleZone is not null) return;
        _canRespawn = false;
        config = battle.getGameConfig<BattleRoyaleConfigObj>();
        (battleZone, interestZones, lootSpawner) = (Scenes.First<BattleZoneMesh>(), Scenes.First<InterestZonesScript>(), Scenes.First<LootSpawner>());
        if (battleZone is null) Log.Error("This map has no zone for a battle royale.");
        if (battleZone is { } zone)
        {
            zone.SetNarrowingPoint(RoomSeed);
            ShowZone(zone);
        }
        _pistolStartTimer = Time.Now + config.pistolsTime;
        hud?.deadTab?.HideSets();
    }

    protected override void OnStart()
    {
        ZoltAnalytics.SendStat("StartBattleRoyale");
        Initialize();
    }

    /// <summary>Runs also while the master himself still chooses where to land.</summary>
    public override void Lead()
    {
        RoomDoor.Close();
        LeadLanding();
        if (!battle.startFreeze || IsEverybodyThere) lootSpawner?.StartSpawn();
    }

    bool IsEverybodyThere =>
        Net.Client.Players.All(player => RoomPlayers.Watches(player) || !player.IsInactive && battle.FindPlayerByPP(player) is not null);

    protected override void Play()
    {
        if (battle.startFreeze) Land();
        if (battle.startFreeze) return;
        if (interestZones is { } zones) Listen(zones);
        if (battleZone is { } zone) Burn(zone);
        if (nextCheckTime > Time.Now) return;
        nextCheckTime = Time.Now + BetweenCounts;
        Count();
        ShowHud();
        EndIfDecided();
    }

    /// <summary>A player who has paid for his set of weapons begins with it; all others begin with an item and a pistol, if need be everybody's first one.</summary>
    public override FastInventar[] MakeInventory()
    {
        if (Zolt.GPS is not { } profile) return base.MakeInventory();
        if (profile.GivefastInventarSetBuyToStart() is { } rented) return rented;
        FastInventar[] slots = [.. Enumerable.Repeat(FastInventar.NONE, PlayerScript.Slots)];
        foreach (var slot in (ReadOnlySpan<int>)[PlayerScript.PistolSlot, PlayerScript.ItemSlot]) slots[slot] = profile.fastInventar[slot];
        if (slots[PlayerScript.PistolSlot].Type != InventarType.weapons) slots[PlayerScript.PistolSlot] = KnownEntries.Pistol;
        return slots;
    }

    /// <summary>Bots that wait out of the world are nowhere.</summary>
    void Burn(BattleZoneMesh zone)
    {
        zone.Follow(battle);
        foreach (var entry in battle.playersInfo)
            if (entry.ps is { IsAlive: true, viewType: Pawn.Local } avatar && avatar.Transform.Position.Y > DamageRules.BelowWorld) zone.Attack(avatar, battle);
    }

    /// <summary>Players hear only of those near them, but everybody hears of the dead. A player who watches hears of whatever he flies over.</summary>
    void Listen(InterestZonesScript zones)
    {
        var own = battle.ps is { IsAlive: true } avatar ? avatar : null;
        if ((own?.Object ?? battle.battleCamera) is not { } ear) return;
        zones.Listen(ear.Transform.Position, reconnect: false);
        own?.view?.Group = own.dead ? (byte)0 : zones.GroupAt(own.Transform.Position);
    }

    // ---- the end ----

    /// <summary>At most one lives, and not only since a moment ago: after a broken link all come back one after the other.</summary>
    void EndIfDecided()
    {
        var isAlone = numberDead < 2 && survivors.HasLosses && !battle.isReconnecting;
        if (isAlone && wasAlone) EndGame();
        wasAlone = isAlone;
    }

    void EndGame()
    {
        if (theEnd) return;
        theEnd = true;
        End(Result);
    }

    EndGameType Result => win ? EndGameType.win : EndGameType.lose;

    public override bool SetsDownAnywhere => true;

    /// <summary>Tells a player who has fallen that his place is certain, so that he can leave.</summary>
    public override string WatchingText => "ui_watching_done";
    public override string WatchingNobodyText => "ui_watching_nobody";

    public override EndGameType WayOut => battle.ps is { dead: true } ? Result : EndGameType.exit;

    public override EndGameStats CalcGameStats(EndGameStats stats)
    {
        if (Zolt.OH is { tempMap.privateRoom: true } || stats.endGameType == EndGameType.exit || Zolt.GPS is not { } profile) return stats;
        // A player whose link is lost for good counts as fallen at that moment.
        var place = stats.endGameType == EndGameType.netError && battle.ps is { dead: false } ? numberDead - 1 : RatingPlace();
        if (battle.ps is { dead: false } own) stats.deltaMoney += own.Money;
        stats.deltaMoney += config.money.ElementAtOrDefault(place);
        stats.newRating = Math.Max(0, profile.playerRating + config.ratings.ElementAtOrDefault(place));
        stats.deltaRating = stats.newRating - profile.playerRating;
        return stats;
    }
}
