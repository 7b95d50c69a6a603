namespace Vantor.Game;

/// <summary>What a game type is: everything that holds for it before, during and after a battle. What changes in play is its controller's.</summary>
public sealed record GameRules
{
    /// <summary>The aim of the game type in one line, for its tile and the beginning of a battle.</summary>
    public string Aim { get; init; } = "";

    /// <summary>The same line for friends among themselves, where the usual one speaks of bots.</summary>
    public string AimWithoutBots { get; init; } = "";

    public GameMode Mode { get; init; } = GameMode.shooter;

    /// <summary>Makes what leads its battles; without one nobody can play it, and the menu doesn't offer it.</summary>
    public Func<BattleControllerScript, GameTypeControllerBase>? Controller { get; init; }

    /// <summary>Players can't hurt their own side.</summary>
    public bool SparesOwnSide { get; init; }

    /// <summary>Bots play where people are missing.</summary>
    public bool BotsFillSeats { get; init; } = true;

    /// <summary>Players meet others of about their strength; where too few play, everybody meets everybody.</summary>
    public bool PartsByRating { get; init; } = true;

    /// <summary>The battle begins only when every seat is taken, by bots in the end.</summary>
    public bool NeedsFullHouse { get; init; }

    /// <summary>Even friends can't play it together when their ratings lie far apart.</summary>
    public bool PartsFriendsToo { get; init; }

    /// <summary>Whoever falls is out and watches the others; the last one wins.</summary>
    public bool IsForLastOne { get; init; }

    /// <summary>The land is wide: one looks from higher up, and has a map of all of it.</summary>
    public bool IsOnWideLand { get; init; }

    public bool HasMonsters { get; init; }

    /// <summary>The map's vehicle points bring theirs.</summary>
    public bool HasVehicles { get; init; } = true;

    public bool PaysDouble { get; init; }

    /// <summary>Everybody begins with little: what he finds is his for this battle, and lies there when he falls.</summary>
    public bool LivesByFinds { get; init; }

    /// <summary>Only items that suit a fight of all against all can be used.</summary>
    public bool LimitsItems { get; init; }

    /// <summary>How long a lobby waits for others; none for the usual time.</summary>
    public Func<GameParamsScript, LobbyWait>? Wait { get; init; }

    /// <summary>The number by which the table is sorted: whoever has more of it stands higher.</summary>
    public Func<PlayerInfo, int> Merit { get; init; } = static entry => entry.Frags;

    /// <summary>The table that shows the scores.</summary>
    public Func<ScoreBoard, Tab?> Scores { get; init; } = static board => board.dm;

    /// <summary>What the picture shows besides the clock.</summary>
    public Func<UIHUD, HUDStatus?> Panel { get; init; } = static _ => null;

    static readonly GameRules
        sides = new() { Mode = GameMode.teams, SparesOwnSide = true, Scores = static board => board.team },
        againstMonsters = new()
        {
            Mode = GameMode.cooperative, HasMonsters = true, BotsFillSeats = false, Merit = static entry => entry.Kills, Scores = static board => board.survival,
        };

    static readonly Dictionary<GameType, GameRules> all = new()
    {
        [GameType.none] = new() { Scores = static _ => null },
        [GameType.survival] = againstMonsters with
        {
            Aim = "ui_mode_survival",
            Controller = static battle => new Survival { battle = battle },
            PartsByRating = false,
            Wait = static profile => new(profile.minPlayersToStartSurvival, profile.waitTimeToStartSurvival),
            Panel = static hud => hud.survivalStats,
        },
        [GameType.shooter] = new()
        {
            Aim = "ui_mode_shooter", AimWithoutBots = "ui_mode_shooter_friends", Controller = static battle => new ShooterController { battle = battle }, LimitsItems = true,
        },
        [GameType.teams] = sides with { Aim = "ui_mode_teams", Controller = static battle => new TeamShooterController { battle = battle } },
        [GameType.mission] = againstMonsters with
        {
            Controller = MissionBase.Make,
            SparesOwnSide = true,
            Panel = static hud => Zolt.OH?.tempMap?.missionType == MissionType.survival ? hud.survivalStats : hud.mission0Stats,
        },
        [GameType.captureTheFlag] = sides with { Aim = "ui_mode_flag", Controller = static battle => new CaptureTheFlagController { battle = battle } },
        [GameType.dominating] = sides with
        {
            Aim = "ui_mode_points",
            Controller = static battle => new DominatingController { battle = battle },
            PartsFriendsToo = true,
            Panel = static hud => hud.dominatingStats,
        },
        [GameType.bomb] = sides with { Aim = "ui_mode_bomb", Controller = static battle => new BombController { battle = battle } },
        [GameType.clanwar] = sides with { Controller = static battle => new GTClanWar { battle = battle }, BotsFillSeats = false, PartsByRating = false },
        [GameType.gungame] = new() { Aim = "ui_mode_guns", Controller = static battle => new GunGameController { battle = battle }, PaysDouble = true, Panel = static hud => hud.gunGameStats },
        [GameType.battleRoyale] = new()
        {
            Aim = "ui_royale_aim", Controller = static battle => new BattleRoyale { battle = battle }, PartsByRating = false, NeedsFullHouse = true,
            IsForLastOne = true, IsOnWideLand = true, HasVehicles = false, LivesByFinds = true, Merit = static entry => -entry.deadTime,
            Wait = static profile => new(profile.minPlayersToStartSurvival, profile.waitTimeToStartBattleRoyale),
            Scores = static board => board.battleRoyale, Panel = static hud => hud.BattleRoyele,
        },
    };

    public static GameRules Of(GameType type) => all.GetValueOrDefault(type) ?? all[GameType.none];
}
