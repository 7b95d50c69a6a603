using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>Ground that pays: each point counts for the side that holds it.</summary>
public class DominatingController : TeamControllerBase
{
    public const int WINSCORE = 300;

    const float dominatingScoreDeltaTime = 5, MostAway = 12;

    DominatingPointScript[]? _dpss;
    float dominatingScoreLastTime;

    /// <summary>The points in the order of their stars.</summary>
    public DominatingPointScript[] dpss => _dpss ??=
    [
        .. Scenes.WithTag("DominatingPoint").Select(static item => item.Get<DominatingPointScript>()).OfType<DominatingPointScript>()
            .OrderBy(static point => point.index).ThenBy(static point => point.id),
    ];

    public DominatingConfigObj config => field ??= battle.getGameConfig<DominatingConfigObj>();

    public override bool isLedByMaster => true;

    public override string WhyEnded => IsDecided(behind: 0) ? Localize.T("ui_end_lead") : base.WhyEnded;

    public override void Initialize()
    {
        if (_dpss is not null) return;
        base.Initialize();
        hud?.dominatingStats.ShowStars(dpss.Length);
    }

    public override void BeginGame() => EnterGame(DetectTeam());

    // ---- the master's work ----

    public override void Lead()
    {
        if (IsUnderWay) RoomDoor.Close();
        else if (Net.Client.Room is { Open: false } room && Net.Client.Players.Count < room.MaxPlayers) RoomDoor.Open();       // somebody has left
        if (battle.SecondsLeft > 0 && IsDecided(behind: 0)) battle.NO.SendNewGameParams(0);
        if (Time.Now < dominatingScoreLastTime + dominatingScoreDeltaTime) return;
        dominatingScoreLastTime = Time.Now;
        if (battle.playersInTeam[Red] > 0 && battle.playersInTeam[Blue] > 0) Pay();
    }

    public override bool IsDecided(int behind)
    {
        var lead = Math.Abs(battle.teamScore[Red] - battle.teamScore[Blue]);
        return battle.SecondsLeft < battle._gameMaxTime / 2 + behind && lead > config.QuickWinDeltaScore - behind;
    }

    public override (int Points, float Seconds) MostPay => (dpss.Length, dominatingScoreDeltaTime);

    void Pay()
    {
        foreach (var side in (ReadOnlySpan<int>)[Red, Blue])
            if (dpss.Count(point => point.teamCaptured == side) is > 0 and var held) battle.NO.ChangeTeamScore(held, side);
    }

    /// <summary>Tells the owner of every point, even if it has none: a player who comes back may remember it as his side's.</summary>
    public override void TellLate(Player asker, NetworkObject hub)
    {
        foreach (var point in dpss) hub.ChangeDominatingPointState(point.id, point.teamCaptured, asker);
    }

    /// <summary>Does nothing: this game has no rounds, whatever its master says, or one pause could follow the other.</summary>
    public override void EndRoundAndRestart() { }

    // ---- every client ----

    protected override void Play()
    {
        Mark();
        if (IsOver()) EndByScore(tieWins: true);
    }

    bool IsOver()
    {
        if (Time.Real > battle.gameEndTime || battle.teamScore.Any(static score => score >= WINSCORE)) return true;
        return IsUnderWay && (ForfeitsBy(Red) || ForfeitsBy(Blue));
    }

    void Mark()
    {
        if (hud?.miniMapScript.customPoints is not { } marks) return;
        marks.Clear();
        foreach (var point in dpss) marks.Add(new(MapSprites.Star, point.Transform.Position, point.teamCaptured < 0 ? Color.White : ColorOf(point.teamCaptured)));
    }

    /// <summary>The avatar can stand on that point; it is seen where it was a moment ago.</summary>
    public bool IsNear(int id, PlayerScript? avatar) => avatar is not null
        && Array.Exists(dpss, point => point.id == id && Vector3.Distance(point.Transform.Position, avatar.Transform.Position) < MostAway);

    /// <summary>Gives a point to another side. Called in the room's order, so all clients see the same owner.</summary>
    public void ChangeDominatingPointState(int id, int newTeam, PlayerScript? by)
    {
        var star = Array.FindIndex(dpss, point => point.id == id);
        if (star < 0) return;
        dpss[star].ChangeTeam(newTeam, by, battle);
        hud?.dominatingStats.ToggleStar(star, newTeam);
    }
}
