using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>What all games of two sides share: who belongs to which, and where each begins.</summary>
public abstract class TeamControllerBase : RoundGameType
{
    public const int Red = 0, Blue = 1;

    const int OpenTime = 60;             // seconds

    /// <summary>The width that a figure needs, in blocks.</summary>
    const float Width = 1;

    IReadOnlyList<SceneObject> respawnsRed = [], respawnsBlue = [];

    /// <summary>The clock ends the battle, and not just one of its rounds.</summary>
    protected virtual bool EndsByClock => true;

    public override void Initialize()
    {
        if (respawnsRed.Count > 0) return;
        respawnsRed = Scenes.WithTag("RespawnRed");
        respawnsBlue = Scenes.WithTag("RespawnBlue");
    }

    /// <summary>The player chooses his side first, unless a mode knows better; a player who only watches has none to choose.</summary>
    public override void BeginGame()
    {
        if (TeskUI.instance is null || RoomPlayers.Watches(Net.Client.LocalPlayer)) EnterGame(DetectTeam());
        else TeskUI.FindAndOpenMenu<TeamStartMenu>(TeamStartMenu.Name);
    }

    /// <summary>Lets the local player enter on that side.</summary>
    /// <param name="team">-1 for any; rather the one with fewer points</param>
    public virtual void EnterGame(int team)
    {
        if (battle.ps is null && Net.Client.Players.Count == 1) battle.GiveTimeBack();            // nobody has played while he chose his side
        if (team < 0) team = AuxFunc.RandomSelectWithChance([battle.teamScore[Red] + 1, battle.teamScore[Blue] + 1, 0, 0]);
        battle.EnterGame(FirstPlaceIn(team))?.SetTeam(team);
        if (EndsByClock && Time.Real > battle.gameEndTime) battle.WatchTheEnd();
    }

    /// <summary>The time to join is over: nobody is waited for any more.</summary>
    protected bool IsUnderWay => Time.Real > battle.gameStartTime + OpenTime;

    /// <summary>A side without anybody loses, also to one that has done nothing yet.</summary>
    protected bool ForfeitsBy(int team)
    {
        if (battle.playersInTeam[team] > 0) return false;
        battle.teamScore[team] = 0;
        battle.teamScore[1 - team] = Math.Max(1, battle.teamScore[1 - team]);
        return true;
    }

    public bool IsDrawn => battle.teamScore[Red] == battle.teamScore[Blue];

    public override string WhyEnded => IsDrawn ? Localize.T("ui_end_draw") : "";

    /// <summary>The side with most points wins; a player without an avatar is led out.</summary>
    /// <param name="tieWins">both, if they have equally many; else neither does</param>
    protected void EndByScore(bool tieWins = false)
    {
        if (battle.ps is not { } own)
        {
            battle.EndWatching();
            return;
        }
        var win = own.team >= 0 && IsAhead(own.team, battle.teamScore, tieWins);
        if (win) battle.bonusCounters.winnerTeam++;
        EndGame(win);
    }

    static bool IsAhead(int team, int[] scores, bool tieWins)
    {
        var best = scores.Where((_, other) => other != team).Max();
        return scores[team] > best || tieWins && scores[team] == best;
    }

    /// <summary>The colour in which the local player sees that side.</summary>
    protected Color ColorOf(int team) => battle.teamColor[Zolt.GPS?.GetNumColor(team, -1) ?? 0];

    /// <summary>The place within the own side.</summary>
    public override int RatingPlace()
    {
        if (battle.OwnRow is not { } own) return 0;
        return battle.playersInfo.TakeWhile(entry => entry != own).Count(entry => entry.Team == own.Team);
    }

    public override Vector3 respawnPlace() => respawnPlaceForTeam(battle.ps?.team ?? Red);

    public override Vector3 respawnPlaceForTeam(int team) => findSpawnPos(team);

    /// <summary>One of the side's places, if possible one on which nobody stands.</summary>
    /// <param name="number">Of whoever is to stand there, among those of his side who begin at once: each looks at another one first.</param>
    protected Vector3 findSpawnPos(int team, int? number = null)
    {
        var places = team == Red ? respawnsRed : respawnsBlue;
        if (places.Count == 0) places = Scenes.WithTag("Respawn");
        if (places.Count == 0) return Nowhere;
        var living = Living();
        var first = number ?? Chance.Next(places.Count);
        for (var next = first; next < first + places.Count; next++)
            if (places[next % places.Count].Transform.Position is var place && Room(place, living) > Width) return place;
        return places[first % places.Count].Transform.Position;
    }

    /// <summary>Where the local player begins.</summary>
    protected Vector3 FirstPlaceIn(int team) => findSpawnPos(team, RoomSeed + Earlier.Count(other => !other.TryGet(RoomKeys.Team, out int side) || side == team));

    /// <summary>The side that the local player should join: the one he was given, or the one that needs him.</summary>
    public int DetectTeam()
    {
        if (Zolt.OH is { tempMap: { SubGameType: SubGameType.botpve, roomName: var room } }) return RoomName.Read(room).Seed & 1;      // here all people are on one side
        var own = Net.Client.LocalPlayer;
        if (own.TryGet(RoomKeys.Team, out int given)) return given;
        return ChooseTeam(Net.Client.Players, own, Zolt.GPS?.rankStep ?? 0);
    }

    /// <summary>Red and blue by turns while few have one; later, or if all others have one, the side that is weaker by numbers and ratings.</summary>
    /// <param name="players">In order of joining.</param>
    internal static int ChooseTeam(IReadOnlyList<Player> players, Player own, int rankStep)
    {
        var placed = players.Count(static player => player.Properties.ContainsKey(RoomKeys.Team));
        if (placed < players.Count - 1 && placed <= players.Count / 2) return players.TakeWhile(player => player != own).Count() & 1;
        return Weight(Red) > Weight(Blue) ? Blue : Red;

        int Weight(int team) => players.Where(player => player.TryGet(RoomKeys.Team, out int of) && of == team)
            .Sum(player => Math.Max(1, player.TryGet(RoomKeys.PlayerRating, out short rating) ? rating : 0) / Math.Max(1, rankStep) + 1);
    }
}
