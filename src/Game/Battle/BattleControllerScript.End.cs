using Vantor.Engine;

namespace Vantor.Game;

// Every way out of a battle leads through here: what it brought, who hears of it, what is shown.
partial class BattleControllerScript
{
    /// <summary>Seconds; no room lets anybody in so shortly before its battle ends.</summary>
    const float LeastLength = 10;

    /// <summary>How the battle ended last, for good or until a lost mission went on.</summary>
    EndGameType _lastEndGameType;

    string? endGameCapture;
    bool reported;

    /// <summary>What the server gave for the battle.</summary>
    public FastInventarCnt[] endGameGift = [];

    /// <summary>The answer to the report of the battle has been applied, or there is no server that could answer.</summary>
    public bool StatsSent { get; private set; }

    /// <summary>Ends the battle for the local player, once, except that a lost mission may go on. After that, leaving changes no result.</summary>
    /// <param name="sendParams">changes nothing: the battle is always reported</param>
    public void EndGame(EndGameType endGameType, bool sendParams = true)
    {
        if (gameProcess == GameProcess.exit) return;
        if (endGameType == EndGameType.exit && gameTypeController is { } mode) endGameType = mode.WayOut;
        if (reported)
        {
            if (endGameType == EndGameType.exit) ExitGame();
            return;
        }
        if (gameProcess == GameProcess.end && endGameType == _lastEndGameType && endGameType != EndGameType.exit) return;
        if (endGameType is EndGameType.win or EndGameType.lose) CountProgress(endGameType);
        _lastEndGameType = endGameType;
        gameProcess = GameProcess.end;
        RefreshPlayersTable();
        if (endGameType == EndGameType.lose && gameTypeController is { CanGoOn: true } && TeskUI.HasDialog(ReviveMenu.ObjectName))
        {
            ps?.paused = true;
            TeskUI.FindAndOpenDialog(ReviveMenu.ObjectName);       // it answers with Revive, or with another end
            return;
        }
        reported = true;
        Finish(endGameType);
    }

    static void CountProgress(EndGameType type) => ZoltAnalytics.SendStat("Progress", new Dictionary<string, object>
    {
        ["Level"] = $"{Zolt.GPS?.playerLevel}", ["Rang"] = $"{Zolt.GPS?.playerRating}", ["Status"] = $"{type}",
    });

    void Finish(EndGameType type)
    {
        if (type != EndGameType.exit) RoomDoor.Close();
        if (type is EndGameType.win or EndGameType.lose && gameTime < LeastLength) OnlineManager.AvoidRoom();           // the room's master tells every newcomer that he has lost
        ZoltAnalytics.SendStat(speed.Worst switch { < 5 => "FPS_0_5", < 10 => "FPS_5_10", < 20 => "FPS_10_20", _ => "FPS_20" });
        var complete = gameTypeController?.IsComplete(type) ?? type != EndGameType.exit;
        gameTypeController?.FinalizeGame(complete);
        Zolt.OH?.Object.SendDown(Messages.BattleEnded, complete);
        var stats = CalcGameStats(type);
        if (gameTypeController is { } mode) stats = mode.CalcGameStats(stats);
        Zolt.OH?.Object.SendDown(Messages.BattleCounted, new object[] { type, complete, stats });
        stats.win = type == EndGameType.win ? 1 : 0;
        // Nobody pays for a broken link, and the report says what he reads.
        if (complete && type == EndGameType.netError) (stats.deltaRating, stats.newRating) = (0, Zolt.GPS?.playerRating ?? 0);
        Zolt.OH?.tempMap?.endGameStats = stats;
        Zolt.GPS?.playerDead += stats.deadTimes;
        Report(stats);
        if (type is EndGameType.win or EndGameType.lose && Net.Client.IsMaster) NO.SendClanWarEnd();
        if (complete || type != EndGameType.exit) ShowScore(type, stats);               // also of a lost mission: the way out leads over it
        LeaveAvatar(type, complete);
    }

    void Report(EndGameStats stats)
    {
        ZoltAnalytics.SendStat("endgame", new Dictionary<string, object>
        {
            ["l"] = stats.playerLevel, ["w"] = stats.win, ["gt"] = (int)stats.gameType,
        });
        if (Zolt.SS is not null && Zolt.GPS is { } profile) profile.SendEndLevel(Net.Client.Room?.Name ?? "", gameType, stats, SendLevelDoneDone);
        else StatsSent = true;
    }

    /// <summary>The server's answer ends with the gifts, where it has any; one that refuses has none.</summary>
    public void SendLevelDoneDone(string answer)
    {
        StatsSent = true;
        var gifts = answer[(answer.LastIndexOf('^') + 1)..];
        if (!answer.StartsWith("0^", StringComparison.Ordinal) || gifts.Length == 0) return;
        endGameGift = FastInventar.ParseMultiple(gifts, hasCount: true);
        Zolt.GPS?.Receive(endGameGift);
    }

    void ShowScore(EndGameType type, EndGameStats stats)
    {
        endGameCapture = type switch
        {
            EndGameType.netError => Localize.BCS_endGame_lostConnection,
            EndGameType.lose => Localize.BCS_endGame_tryAgain,
            EndGameType.win => endGameCapture ?? Localize.BCS_end_round,
            _ => Localize.BCS_endGame_gameOver,
        };
        var seconds = (int)Time.SinceSceneLoad;
        if (type == EndGameType.netError) DisconnectDialog.ShowScore(stats, seconds, endGameCapture);
        else EndBattleMenu.ShowScore(stats, seconds, endGameCapture);
    }

    /// <summary>The picture stays where the player saw it last.</summary>
    void LeaveAvatar(EndGameType type, bool complete)
    {
        if (type == EndGameType.exit && !complete)
        {
            ExitGame();
            return;
        }
        if (ps.IsAlive)
        {
            ps.transportToDriveScript?.ExitDrive(playerId);
            ps.paused = true;
            KeepPicture(ps.cameraComp);
            if (type == EndGameType.win) Zolt.ASS3?.fireworks?.Spawn(ps.Transform.Position);
        }
        if (ps.IsAlive && gameType == GameType.mission) Net.Destroy(ps.Object);
        battleCamera?.ActiveSelf = true;
        hud?.isVisible = false;
    }

    /// <summary>The battle's camera takes the place of an avatar's.</summary>
    void KeepPicture(Camera? eye)
    {
        if (eye is null || battleCamera is null || eye.Object == battleCamera) return;
        battleCamera.Transform.SetPose(eye.Transform.Position, eye.Transform.Rotation);
        battleCamera.ActiveSelf = true;
        eye.Enabled = false;
    }

    /// <summary>For a player who came when the time was over: he only sees how it ended.</summary>
    public void WatchTheEnd()
    {
        gameProcess = GameProcess.end;
        battleCamera?.ActiveSelf = true;
        ps?.paused = true;
        ps?.cameraComp?.Enabled = false;
    }

    /// <summary>Goes on with a lost mission: the player has read a card to its end for it.</summary>
    public void Revive()
    {
        gameTypeController?.GoOn();
        gameProcess = GameProcess.game;
        if (ps is { } avatar) avatar.Respawn(gameTypeController?.PlaceToGoOn(avatar.Transform.Position));
    }
}
