using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The match controller.</summary>
public class BattleControllerScript : Component
{
    const int FirstTrack = 1, LastTrack = 3;

    public enum GameProcess { start, game, restart, end, exit }

    public GameMode gameMode;
    public GameType gameType;
    public GameProcess gameProcess;
    public UIHUD? hud;

    /// <summary>When the battle is planned to end, in seconds since the program started.</summary>
    public int gameEndTime;

    /// <summary>The local player's avatar.</summary>
    public PlayerScript? ps;

    public SceneObject? battleCamera;

    /// <summary>The answer to the report of the battle has been applied.</summary>
    public bool StatsSent { get; protected set; }

    protected override void OnCreate() => Zolt.BCS = this;

    protected override void OnStart()
    {
        gameType = Zolt.OH?.tempMap?.GameType ?? GameType.none;
        Net.Client.QueueRunning = true;                  // what the room said while the scene was loading is heard from now on
    }

    protected override void OnUpdate()
    {
        if (gameProcess == GameProcess.start && Zolt.WHS is { Ready: true }) Begin();
    }

    void Begin()
    {
        gameProcess = GameProcess.game;
        Zolt.IS?.PrepareItems();
        Zolt.MM?.ChangeMusic(Random.Shared.Next(FirstTrack, LastTrack + 1));
        Zolt.OH?.ResetFPS();
        Zolt.OH?.EndLoading();
    }

    protected override void OnDestroy()
    {
        if (Zolt.BCS == this) Zolt.BCS = null;
    }

    public virtual void EndGame(EndGameType endGameType, bool sendParams)
    {
        gameProcess = GameProcess.end;
        StatsSent = true;
    }
}
