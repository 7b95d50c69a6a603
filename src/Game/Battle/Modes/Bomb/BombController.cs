using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>
/// Rounds in which nobody comes back: red carries a bomb to a marked place and plants it, blue keeps it away or disarms it. The master ends
/// the rounds and hands the bomb out.
/// </summary>
public class BombController : TeamControllerBase
{
    public const int BOMB_ID = 26;
    public const float bombCountdownTime = 60;

    const int PointsToWin = 10;
    const float Reach = 2, NewsTime = 5;

    /// <summary>Seconds at the beginning of a round in which players are still on their way back, and bots still coming.</summary>
    const float Gathering = 6;

    /// <summary>Seconds after which a fallen carrier's bomb can't be on its way any more.</summary>
    const float Missed = 2;

    static readonly Vector3 aboveBody = new(0, 0.5f, 0);

    IReadOnlyList<SceneObject> bombPlant = [];
    PlayerScript? bomber;
    bool isHandedOut, carries, knowsTask;
    string? fate;                        // of this round's bomb, once it is settled
    float countsFrom, lastSeen;

    public override bool isLedByMaster => true;
    protected override bool EndsByClock => false;

    /// <summary>A round has one winner.</summary>
    public override (int Points, float Seconds) MostPay => (1, BetweenRounds + Gathering);

    public override string WatchingText => "ui_watching_round";

    public override string WhyOver => fate ?? Localize.T(Count(Red).Living == 0 ? "ui_bomb_reds"
        : Count(Blue).Living == 0 ? "ui_bomb_blues"
        : "ui_bomb_late");

    /// <summary>The bomb that lies in the world, planted or lost; none while somebody carries it.</summary>
    public static BombScript? Bomb => Scenes.All<BombScript>().FirstOrDefault(static bomb => bomb.IsAlive && bomb.Object.Active);

    /// <summary>One that lies elsewhere was never planted, whatever its client says.</summary>
    BombScript? Planted =>
        Scenes.All<BombScript>().FirstOrDefault(bomb => bomb is { IsAlive: true, activated: true } && bomb.Object.Active && IsPlace(bomb.Transform.Position));

    public override void Initialize()
    {
        base.Initialize();
        bombPlant = Scenes.WithTag("BombPlant");
        _canRespawn = false;
    }

    public override void BeginGame()
    {
        countsFrom = Time.Real + Gathering;
        base.BeginGame();
    }

    public override bool canPlant(Vector3 place) =>
        battle.gameProcess == BattleControllerScript.GameProcess.game && bombPlant.Any(zone => Vector3.Distance(zone.Transform.Position, place) < Reach);

    /// <summary>True for a place at which a planted bomb can lie.</summary>
    public bool IsPlace(Vector3 bomb) => bombPlant.Any(zone => Vector3.Distance(zone.Transform.Position, bomb) < 2 * Reach);

    /// <summary>Where a bot means to plant: no defender knows beforehand.</summary>
    public Vector3? AnyPlace() => bombPlant.Count > 0 ? Chance.OneOf(bombPlant).Transform.Position : null;

    public static bool canDisarm(BombScript? bomb, PlayerScript avatar) => bomb is { armed: true, activated: true } && avatar is { team: Blue, dead: false };

    public override BotScript MakeBot() => new BombBotScript();

    // ---- every client ----

    public override void InternalUpdate()
    {
        base.InternalUpdate();
        hud?.timer?.color = BombTime is null ? Color.White : Theme.Current.Danger;
        if (carries && battle is { ps: { IsAlive: true, dead: false, holdsFire: false } own } && canPlant(own.Transform.Position)) OfferPlanting(own);
    }

    /// <summary>Seconds until a planted bomb bursts.</summary>
    int? BombTime => Planted is { SecondsLeft: > 0 and var left } ? (int)left : null;

    public override int TimeShown => BombTime ?? base.TimeShown;

    /// <summary>Two steps: first the bomb comes into the hand.</summary>
    void OfferPlanting(PlayerScript carrier) =>
        hud?.ActivityMessage(Localize.T(carrier.currentWeapon == BOMB_ID ? "ui_bomb_plant" : "ui_bomb_hand"), Color.White, "", showKey: false);

    protected override void Play()
    {
        Mark();
        if (battle.ps is { } own)
        {
            TellCarrier(own);
            if (!knowsTask && own.team == Blue && Time.Real > countsFrom) TellDefender();
        }
        if (IsPause) return;
        var isGivenUp = GivesUpMaster(-battle.SecondsLeft);
        if (isGivenUp && battle.teamScore[Red] == battle.teamScore[Blue]) End(EndGameType.netError);              // nobody pays for it
        else if (isGivenUp || IsWon) EndByScore();
    }

    bool IsWon => battle.teamScore[Red] >= PointsToWin || battle.teamScore[Blue] >= PointsToWin;

    /// <summary>The places to plant at, and a bomb that lies somewhere.</summary>
    void Mark()
    {
        if (hud?.miniMapScript.customPoints is not { } points) return;
        points.Clear();
        if (Bomb is { } bomb && (bomb.activated || battle.ps is { team: Red })) points.Add(new(MapSprites.Star, bomb.Transform.Position, Theme.Current.Danger));
        else foreach (var zone in bombPlant) points.Add(new(MapSprites.Star, zone.Transform.Position, Theme.Current.Accent));
    }

    void TellCarrier(PlayerScript own)
    {
        var holds = Carries(own);
        if (holds == carries) return;
        carries = holds;
        if (!holds) return;
        own.ChoseFirstAvailWeapon();                                 // the way there is to be fought for
        hud?.sm.ShowMessage(Localize.T("ui_bomb_yours"), Theme.Current.Accent, NewsTime);
    }

    /// <summary>Tells the defenders their task, once a round, when the attackers get their bomb.</summary>
    void TellDefender()
    {
        knowsTask = true;
        hud?.sm.ShowMessage(Localize.T("ui_bomb_keep"), Theme.Current.Accent, NewsTime);
    }

    public static bool Carries(PlayerScript avatar) => avatar.fastInventar[PlayerScript.SpecialSlot] == KnownEntries.Bomb;

    [Hears(Messages.BombPlanted)]
    void BombPlanted()
    {
        var task = Localize.T(battle.ps?.team == Blue ? "ui_bomb_disarm" : "ui_bomb_guard");
        hud?.sm.ShowMessage($"{Localize.bombPlanted} {task}", BattleControllerScript.sideColor[Red], 2 * NewsTime);
    }

    public void BombDisarm(Player? planter) => Settle(planter, Localize.bombDisarmed, Blue);

    public void BombExplode(Player? planter) => Settle(planter, Localize.T("ui_bomb_burst"), Red);

    void Settle(Player? planter, string news, int winner)
    {
        if (Net.Client.IsMaster && !MayHavePlanted(planter)) return;
        fate = news;
        if (Net.Client.IsMaster) EndRound(winner);
    }

    /// <summary>The master knows whose client has the round's bomb. A defender could bring one along, and disarm it himself.</summary>
    bool MayHavePlanted(Player? planter) =>
        planter is not { IsLocal: false } || isHandedOut && (!bomber.IsAlive || bomber.view?.Owner == planter);

    /// <summary>On the client that steers the dying carrier: the bomb falls beside him, and his side may take it up.</summary>
    public override bool DropStuff(PlayerScript avatar)
    {
        if (avatar.team != Red || !Carries(avatar)) return false;
        avatar.RemoveWeapon(BOMB_ID);
        Net.Instantiate("BombDrop", avatar.Transform.Position + aboveBody, Quaternion.Identity, 0, [false, Net.Client.ServerTime]);
        return false;
    }

    public void TakenUp(PlayerScript? by) => bomber = by;

    // ---- the master ----

    public override void Lead()
    {
        if (IsPause || IsWon) return;
        if (Time.Real > battle.gameEndTime) EndRound(Count(Red).All > 0 && Count(Blue).All > 0 ? Blue : null);
        if (IsPause || Time.Real < countsFrom) return;
        if (!isHandedOut || IsLost()) TryGiveBomb();
        if (isHandedOut && !bomber.IsAlive && Bomb is null) EndRound(null);
        else LookForEnd();
    }

    /// <summary>
    /// Hands the bomb over once more to a carrier whose link had broken: his slots, or those of his bots, are new. And brings back whoever
    /// lies dead there since an earlier round: he was in the room before it knew of this one.
    /// </summary>
    public override void TellLate(Player asker, NetworkObject hub)
    {
        if (battle.FindPlayerByPP(asker) is { IsAlive: true } avatar && !HasFallen(asker)) avatar.SurvivalRespawn(findSpawnPos(avatar.team));
        if (Bomb is null && bomber is { IsAlive: true, dead: false } carrier && carrier.view?.Owner == asker) HandOver(carrier);
    }

    static void HandOver(PlayerScript carrier) => carrier.GiveLotOfDrop([KnownEntries.Bomb]);

    /// <summary>The bomb is gone: its carrier died just as he got it, so none lies where he fell.</summary>
    bool IsLost()
    {
        if (Bomb is not null || bomber is not { dead: true }) lastSeen = Time.Real;
        return Time.Real > lastSeen + Missed;
    }

    void LookForEnd()
    {
        var (red, blue) = (Count(Red), Count(Blue));
        var (redGone, blueGone) = (red is { All: > 0, Living: 0 }, blue is { All: > 0, Living: 0 });
        if (redGone && blue.All > 0)
        {
            if (Planted is null) EndRound(Blue);                     // otherwise the round goes on until the bomb bursts or is disarmed
        }
        else if (blueGone && red.All > 0) EndRound(Red);
        else if (redGone || blueGone) EndRound(null);
    }

    (int All, int Living) Count(int team)
    {
        var side = Array.FindAll(battle.playersInfo, entry => entry.Team == team && entry.ps is not null);
        return (side.Length, side.Count(static entry => entry.ps is { isInPlay: true }));
    }

    /// <summary>Ends the round, with a point for the side that has won it, if one has.</summary>
    void EndRound(int? winner)
    {
        if (IsPause) return;
        if (winner is { } team) battle.NO.ChangeTeamScore(1, team);
        battle.NO.RoundRestart(winner switch { Red => NetworkObject.RedWins, Blue => NetworkObject.BlueWins, _ => NetworkObject.NobodyLeft });
    }

    /// <summary>Living attackers who have their slots: bots only where no person attacks.</summary>
    static PlayerScript[] Able(BattleControllerScript battle)
    {
        var living = battle.playersInfo.Select(static entry => entry.ps).OfType<PlayerScript>().Where(static avatar => avatar is { team: Red, dead: false, delayRespawned: false }).ToArray();
        var people = Array.FindAll(living, static avatar => !avatar.bot);
        return people.Length > 0 ? people : living;
    }

    /// <summary>The avatar is one of the attackers that may have the bomb.</summary>
    public static bool MayCarry(PlayerScript avatar, BattleControllerScript battle) => Able(battle).Contains(avatar);

    void TryGiveBomb()
    {
        if (Able(battle) is not { Length: > 0 } able) return;
        bomber = Chance.OneOf(able);
        (isHandedOut, lastSeen) = (true, Time.Real);
        HandOver(bomber);
    }

    /// <summary>Ends the round as another master takes over: he can't know how far it had come.</summary>
    public override void MasterClientSwitched(Player master)
    {
        if (master.IsLocal && IsPlayed) EndRound(null);
    }

    // ---- between two rounds ----

    public override void EndRoundAndRestart()
    {
        if (!IsPause)
            foreach (var avatar in Scenes.All<PlayerScript>().Where(static avatar => avatar is { IsAlive: true, viewType: Pawn.Local }).Where(Carries).ToArray()) avatar.RemoveWeapon(BOMB_ID);
        base.EndRoundAndRestart();
    }

    protected override void BeginRound()
    {
        (bomber, isHandedOut, knowsTask, fate, countsFrom) = (null, false, false, null, Time.Real + Gathering);
        if (!Net.Client.IsMaster) return;
        foreach (var bomb in Scenes.All<BombScript>().ToArray()) bomb.Remove();
        foreach (var side in battle.playersInfo.GroupBy(static entry => entry.Team))
            foreach (var (number, entry) in side.Index()) entry.ps?.SurvivalRespawn(findSpawnPos(side.Key, number));
    }
}
