using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// From a world that stands to a battle that runs.
partial class BattleControllerScript
{
    const int FirstTrack = 1, LastTrack = 3;
    const int UsualLength = 600, LeastSeats = 10;
    public const float LongestLoading = 90;

    /// <summary>The rules of the game type, or their usual values.</summary>
    public T getGameConfig<T>() where T : GameTypeConfigObj, new()
    {
        if (Numbers.config is T config) return config;
        if (Numbers.config is not null) Log.Error($"{gameType} has no numbers of its own, as {typeof(T).Name} wants them.");
        return new T();
    }

    public GameTypeConfigObj? getGameTypeConfig() => Numbers.config;

    GameTypeConfig Numbers => Zolt.GPS?.getGameTypeConfig(gameType) ?? default;

    public static GameMode GameModeFromGameType(GameType type) => GameRules.Of(type).Mode;

    void TakeRules()
    {
        bonusesInRound = new int[Zolt.GPS?.bonusParams.Count ?? 0];
        _gameMaxTime = UsualLength;
        if (Numbers is not { gameMaxTime: > 0 } numbers) return;
        (_gameMaxTime, damegeDelay) = (numbers.gameMaxTime, numbers.damegeDelay);
    }

    /// <summary>The world has not come in time.</summary>
    void CancelPending()
    {
        Log.Info("Timeout: CancelPending");
        if (loading && !Net.Client.OfflineMode) LoadMainMenu();
    }

    /// <summary>
    /// The order counts: the mode's <see cref="GameTypeControllerBase.Initialize"/> comes before the others are asked how the battle
    /// stands, and its start hook only in the next frame.
    /// </summary>
    void BeginGame()
    {
        loading = false;
        CancelCall(nameof(CancelPending));
        Zolt.IS?.PrepareItems();
        BotNames.Begin();
        Log.Info($"Enter Game: master - {Net.Client.Master}");
        RebuildPlayersTable(true);
        menu?.Object.ActiveSelf = false;
        hud?.Init(this);
        Zolt.MM?.ChangeMusic(Chance.Next(FirstTrack, LastTrack + 1));
        BeginMeasuring();
        Zolt.OH?.EndLoading();
        SetClock();

        if (rules.Controller?.Invoke(this) is not { } mode)
        {
            Log.Info($"Nothing is played here: there is no game of type {gameType}.");
            EnterGame();
            return;
        }
        gameTypeController = Object.Add(mode);
        mode.Initialize();
        if (Net.Client.IsMaster && NO.Witness is null)
        {
            NO.SendNewGameParams();
            NO.AnswerLate();
        }
        else
        {
            NO.SendMeGameParams();
            NO.UpdateState();
        }
        NO.TookOver = false;                             // from now on this client knows how it stands
        Net.Client.LocalPlayer.Write(new PropertyTable { [RoomKeys.FellAt] = null, [RoomKeys.Fallen] = null });           // they tell of an earlier battle
        foreach (var avatar in Scenes.All<PlayerScript>()) avatar.HearRules();
        mode.BeginGame();
        if (Zolt.OH is { tempMap: { GameType: GameType.mission, missionId: FirstMission } }) StartTutorial();
        BeginBots();
        ReplayEvents(mode);
    }

    const int FirstMission = 1;

    /// <summary>Puts the tutorial's lessons into the world, and the newcomer at the beginning of the way, which leads up his screen.</summary>
    public void StartTutorial()
    {
        if (ps is not { } avatar || Zolt.Load<Template>("TutorialGO")?.Spawn() is not { } lessons)
        {
            Log.Error("The newcomer goes without lessons: he has no avatar, or there are none.");
            return;
        }
        tutorialGO = lessons;
        avatar.SetTeam(1);
        if (lessons.Get<TutorialController>() is { start.Transform: var start }) avatar.Transform.SetPose(start.Position, start.Rotation);
    }

    void SetClock()
    {
        gameStartTime = Time.Real;
        if (Net.Client.OfflineMode && BotsFillSeats && Zolt.GPS is { botConfig.maxOfflineRoundTimeMinutes: > 0 and var minutes })
            _gameMaxTime = (int)MathF.Min(_gameMaxTime, minutes * 60);
        gameEndTime = _gameMaxTime + (int)gameStartTime;
    }

    /// <summary>Begins the time anew that has gone by since this client came into the battle. Some of it may belong to rounds that are over.</summary>
    public void GiveTimeBack()
    {
        var gone = gameTime;
        gameStartTime += gone;
        gameEndTime = Math.Min(gameEndTime + (int)gone, (int)Time.Real + _gameMaxTime);
    }

    /// <summary>The mission has been going on for so many seconds.</summary>
    public void MissionSetParams(float goneGameTime)
    {
        gameStartTime = Time.Real - goneGameTime;
        gameEndTime = _gameMaxTime + (int)gameStartTime;
        Log.Info($"{Time.Real} {gameStartTime} {gameEndTime}");
    }

    // ---- the local player enters ----

    /// <summary>Lets the local player enter at a random place.</summary>
    public void EnterGame()
    {
        var places = Scenes.WithTag("Respawn");
        EnterGame(places.Count > 0 ? Chance.OneOf(places).Transform.Position : Vector3.Zero);
    }

    /// <summary>
    /// Lets the local player enter at a place. His avatar's camera takes over from the battle's as soon as it has found its own place.
    /// </summary>
    public PlayerScript? EnterGame(Vector3 place)
    {
        ps = CreatePlayer(place, Quaternion.Identity);
        gameProcess = gameTypeController is RoundGameType { IsPause: true } ? GameProcess.restart : GameProcess.game;
        return ps;
    }

    public PlayerScript? CreatePlayer(Vector3 respawnPlace, Quaternion rot)
    {
        if (RoomPlayers.Watches(Net.Client.LocalPlayer))
        {
            Watch(respawnPlace);
            return null;
        }
        if (MakeAvatar(respawnPlace, null) is not { } avatar) return null;
        avatar.Transform.LocalRotation = rot;
        return avatar;
    }

    /// <param name="data">What a bot brings along; none for a player.</param>
    static PlayerScript? MakeAvatar(Vector3 place, object?[]? data)
    {
        var made = Zolt.ASS5?.playerModel is { Name: var template } ? Net.Instantiate(template, place, Quaternion.Identity, data: data) : null;
        if (made?.Get<PlayerScript>() is not { } avatar)
        {
            Log.Warning("The bundles hold no avatar.");
            return null;
        }
        avatar.Init();
        return avatar;
    }

    /// <summary>An avatar has begun to exist here.</summary>
    public void PlayerSpawned(PlayerScript avatar)
    {
        if (IsSurplus(avatar))
        {
            avatar.Object.Destroy();
            return;
        }
        if (avatar.type == Pawn.Local) OwnAvatarCame(avatar);
        if (avatar.owner is RelayBotPlayer bot && !IsOwn(bot)) SyncBot(bot);            // an own one tells of itself once it is dressed
        gameTypeController?.PlayerSpawned(avatar);
    }

    /// <summary>
    /// The other client has more avatars here than a player can steer: himself, bots for all other seats, and for a moment those who take
    /// their places.
    /// </summary>
    bool IsSurplus(PlayerScript avatar) => avatar.viewType != Pawn.Local && avatar.view?.Creator is var maker
        && Scenes.All<PlayerScript>().Count(other => other.view?.Creator == maker) > 2 * Math.Max(Numbers.playersMax, LeastSeats);
}
