namespace Vantor.Game;

/// <summary>What a game type is: everything that holds for it before, during and after a battle. What changes in play is its controller's.</summary>
public sealed record GameRules
{
    /// <summary>What it is about, in one line: on its tile, and as a battle begins.</summary>
    public string Aim { get; init; } = "";

    public GameMode Mode { get; init; } = GameMode.shooter;

    /// <summary>Makes what leads its battles; without one nobody can play it, and the menu doesn't offer it.</summary>
    public Func<GameTypeControllerBase>? Controller { get; init; }

    /// <summary>Nobody hurts his own side.</summary>
    public bool SparesOwnSide { get; init; }

    /// <summary>Bots play where people are missing.</summary>
    public bool BotsFillSeats { get; init; } = true;

    /// <summary>Players meet others of about their strength; where too few play, everybody meets everybody.</summary>
    public bool PartsByRating { get; init; } = true;

    /// <summary>The map's vehicle points bring theirs.</summary>
    public bool HasVehicles { get; init; } = true;

    public bool PaysDouble { get; init; }

    /// <summary>Everybody begins with little: what he finds is his for this battle, and lies there when he falls.</summary>
    public bool LivesByFinds { get; init; }

    /// <summary>Only items that suit a fight of all against all can be used.</summary>
    public bool LimitsItems { get; init; }

    /// <summary>How long a lobby waits for others; none for the usual time.</summary>
    public Func<GameParamsScript, LobbyWait>? Wait { get; init; }

    /// <summary>The table of scores.</summary>
    public Func<ScoreBoard, Tab?> Scores { get; init; } = static board => board.dm;

    /// <summary>What the picture shows besides the clock.</summary>
    public Func<UIHUD, HUDStatus?> Panel { get; init; } = static _ => null;

    static readonly GameRules sides = new() { Mode = GameMode.teams, SparesOwnSide = true, Scores = static board => board.team };

    static readonly Dictionary<GameType, GameRules> all = new()
    {
        [GameType.none] = new() { Scores = static _ => null },
        [GameType.survival] = new()
        {
            Aim = "ui_mode_survival", Mode = GameMode.cooperative, Controller = static () => new Survival(), BotsFillSeats = false, PartsByRating = false,
            Wait = static profile => new(profile.minPlayersToStartSurvival, profile.waitTimeToStartSurvival),
            Scores = static board => board.survival, Panel = static hud => hud.survivalStats,
        },
        [GameType.shooter] = new() { Aim = "ui_mode_shooter", Controller = static () => new ShooterController(), LimitsItems = true },
        [GameType.teams] = sides with { Aim = "ui_mode_teams", Controller = static () => new TeamShooterController() },
        [GameType.mission] = new()
        {
            Controller = MissionBase.Make, Mode = GameMode.cooperative, SparesOwnSide = true, BotsFillSeats = false,
            Panel = static hud => Zolt.OH?.tempMap?.missionType == MissionType.survival ? hud.survivalStats : hud.mission0Stats,
        },
        [GameType.captureTheFlag] = sides with { Aim = "ui_mode_flag", Controller = static () => new CaptureTheFlagController() },
        [GameType.dominating] = sides with { Aim = "ui_mode_points", Controller = static () => new DominatingController(), Panel = static hud => hud.dominatingStats },
        [GameType.bomb] = sides with { Aim = "ui_mode_bomb", Controller = static () => new BombController() },
        [GameType.clanwar] = sides with { Controller = static () => new GTClanWar(), BotsFillSeats = false, PartsByRating = false },
        [GameType.gungame] = new() { Aim = "ui_mode_guns", Controller = static () => new GunGameController(), PaysDouble = true, Panel = static hud => hud.gunGameStats },
        [GameType.battleRoyale] = new()
        {
            Aim = "ui_royale_aim", Controller = static () => new BattleRoyale(), PartsByRating = false, HasVehicles = false, LivesByFinds = true,
            Wait = static profile => new(profile.minPlayersToStartSurvival, profile.waitTimeToStartBattleRoyale),
            Scores = static board => board.battleRoyale, Panel = static hud => hud.BattleRoyele,
        },
    };

    public static GameRules Of(GameType type) => all.GetValueOrDefault(type) ?? all[GameType.none];
}
