using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"start_teams": shows who is on which side and lets the player join where he is needed.</summary>
public class TeamStartMenu : TeskMenuBase
{
    public const string Name = "start_teams";

    PlayerInfo[]? filled;

    /// <summary>By team.</summary>
    public required TeamShortList[] teams;
    public required PlayerRows rows;

    /// <summary>What the battle is about: in some of them the sides have different tasks.</summary>
    public required Label aim;

    protected override void OnEnable()
    {
        base.OnEnable();
        filled = null;
        foreach (var (team, list) in teams.Index()) list.title.Text = Localize.teamName.ElementAtOrDefault(team);
    }

    protected override void OnUpdate()
    {
        if (Zolt.BCS is not { } battle) return;
        if (filled != battle.playersInfo) Fill(battle.playersInfo, battle);
        var room = Net.Client.Room;
        int? given = Net.Client.LocalPlayer.TryGet(RoomKeys.Team, out int side) ? side : null;
        var needsHim = (battle.gameTypeController as TeamControllerBase)?.DetectTeam();
        for (var team = 0; team < teams.Length; team++)
            teams[team].join.Object.ActiveSelf = IsOffered(team, CountIn(0, battle.playersInfo), CountIn(1, battle.playersInfo),
                battle.ps?.team, Net.Client.Players.Count, room?.MaxPlayers ?? 0, given);
        for (var team = 0; team < teams.Length; team++)
            teams[team].join.Object.Get<Shortcut>()?.Enabled = team == needsHim || !teams[1 - team].join.Object.ActiveSelf;      // by ratings, a side may need him that is full
    }

    /// <summary>Counts people and no bots, since a bot makes room for a player.</summary>
    static int CountIn(int team, PlayerInfo[] players)
    {
        var count = 0;
        foreach (var player in players)
            if (player.Team == team && player.pp is not RelayBotPlayer) count++;
        return count;
    }

    /// <summary>Joining must keep both sides about even. A player who has a side already may stay there, or go over to the smaller one.</summary>
    /// <param name="own">His present team; none before he has entered.</param>
    /// <param name="given">The one that he has in the lobby, whoever else is in it.</param>
    public static bool IsOffered(int team, int red, int blue, int? own, int players, int places, int? given = null)
    {
        if (team == own || team == given) return true;
        var (here, there) = team == 0 ? (red, blue) : (blue, red);
        if (own is not null && here >= there) return false;
        return here - there < 2 && here < places / 2 && (players < 2 || here <= players / 2);
    }

    void Fill(PlayerInfo[] players, BattleControllerScript battle)
    {
        filled = players;
        aim.Text = battle.rules.Aim is { Length: > 0 } text ? Localize.T(text) : "";
        if (battle.BotsFillSeats && !Array.Exists(players, static player => player.pp is RelayBotPlayer)) aim.Text += $" · {Localize.T("ui_bots_will_come")}";
        rows.Keep(players);
        for (var team = 0; team < teams.Length; team++) rows.Fill(teams[team].container, players.Where(player => player.Team == team));
    }

    /// <summary>Joins a side; both join buttons call this.</summary>
    public void OnJoinTeam(int team)
    {
        Object.ActiveSelf = false;
        if (Zolt.BattleTo("join") is not { } battle) return;
        if (battle.ps is not { } avatar) (battle.gameTypeController as TeamControllerBase)?.EnterGame(team);
        else if (avatar.team != team) ChangeTeam(avatar, team);
    }

    /// <summary>Leads back to the menu. It costs the player nothing, since he has not taken part yet.</summary>
    public void Leave() => Zolt.BattleTo("leave")?.ExitToMainMenu();

    static void ChangeTeam(PlayerScript avatar, int team)
    {
        avatar.Die(0, 0, false, -1, 100);
        avatar.SetTeam(team);
        avatar.SynhronizePlayer();
    }
}
