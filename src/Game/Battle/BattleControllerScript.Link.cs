using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// What the room tells, and what becomes of the battle when the link to it breaks.
partial class BattleControllerScript
{
    /// <summary>The master's lobby puts a player into a team.</summary>
    public const byte SETTEAM_EVENT = 0;

    /// <summary>A player who is back in the room tells it himself: it comes after all that the room has brought him.</summary>
    const byte AllBrought = 5;

    const int MostReconnects = 3;
    const float BotsWaitAfterReturn = 10, AvatarComesWithin = 1, SeatComesWithin = 2;

    /// <summary>Room events that came before the battle's mode was made.</summary>
    readonly List<RoomEvent> eventList = [];

    int _reconnectCnt;                   // since the own avatar last appeared
    bool _rejoin;

    public bool isReconnecting => _rejoin;

    /// <summary>The vehicle in which the player sat when his link broke, and his seat there: until he sits again, or can't.</summary>
    internal (int Vehicle, int Seat)? LostSeat { get; set; }

    float seatComesUntil;

    /// <summary>The player is back, and will sit in his vehicle again in a moment: until then the picture stays as it was.</summary>
    internal bool AwaitsSeat => LostSeat is not null && Time.Now < seatComesUntil;

    // ---- events ----

    void HearEvent(RoomEvent raised)
    {
        if (raised.Code == NetworkObject.RPCEVENT) NO.ExecuteRpc(raised.Content, raised.Sender);
        else if (raised.Code == SETTEAM_EVENT) HearTeam(raised);
        else if (raised.Code == NetworkObject.ANSWERED) NO.HearAnswered(raised);
        else if (raised.Code == AllBrought) HearAllBrought(raised);
        else if (gameTypeController is { } mode) mode.OnEvent(raised.Code, raised.Content, raised.Sender);
        else eventList.Add(raised);
    }

    /// <summary>The master shares out those who have no side yet; whoever has one keeps it.</summary>
    internal static void HearTeam(RoomEvent raised)
    {
        var own = Net.Client.LocalPlayer;
        if (raised.Sender != Net.Client.Master?.ActorNumber || own.Properties.ContainsKey(RoomKeys.Team)) return;
        if (raised.Content is int team and (TeamControllerBase.Red or TeamControllerBase.Blue)) own.Write(RoomKeys.Team, team);
    }

    void ReplayEvents(GameTypeControllerBase mode)
    {
        foreach (var raised in eventList) mode.OnEvent(raised.Code, raised.Content, raised.Sender);
        eventList.Clear();
    }

    // ---- properties and the master ----

    void OnRoomProperties(PropertyTable changes)
    {
        NO.UpdateState();
        foreach (var (key, value) in changes)
            if (value is PropertyTable table && _bots.TryGetValue(key, out var bot)) TakeNewsOf(bot, table);
    }

    void OnMasterChanged(Player? master)
    {
        Log.Info($"MASTER: {master}");
        if (master is null) return;
        ForgetLostBots();
        if (loading) NO.TookOver = master.IsLocal;
        else NO.AskNewMaster();
        gameTypeController?.MasterClientSwitched(master);
    }

    // ---- the link ----

    /// <summary>A player who loses the link during the battle is led back to his seat and his avatar.</summary>
    void OnLinkLost()
    {
        if (loading)
        {
            LoadMainMenu();
            return;
        }
        if (!_rejoin) NoteBreak();
        if (_reconnectCnt < MostReconnects && Net.Client.ReconnectAndRejoin())
        {
            _rejoin = true;
            _reconnectCnt++;
            KeepPicture(Camera.Main);
            if (gameProcess == GameProcess.game) DisconnectDialog.ShowReconnect();
        }
        else LoseBattle();
    }

    void NoteBreak()
    {
        NO.NoteBreak();
        foreach (var vehicle in Scenes.All<TransportScript>())
            if (vehicle.view is { } known) lostVehicles[known.ViewId] = (vehicle.Transform.Position, vehicle.Transform.Rotation, vehicle.health);
        if (ps is { transportToDriveScript.view: { } taken } own) LostSeat = (taken.ViewId, own.transportToDrivePlace);
        else if (!Scenes.All<TransportScript>().Any(other => other.view?.ViewId == LostSeat?.Vehicle)) LostSeat = null;
        // Otherwise he has not sat again since the last time.
    }

    /// <summary>The player is back in the room. It brings him his avatar, unless it never heard of one.</summary>
    void OnJoined()
    {
        if (_rejoin) (gameTypeController as RoundGameType)?.TellMissedRound();
        if (_rejoin && isSpectator) BeBack();
        else if (_rejoin) Net.Client.Raise(AllBrought, targets: [Net.Client.LocalPlayer.ActorNumber]);
    }

    /// <summary>A slow machine takes its time over that: an avatar that was still to come would else have a twin.</summary>
    void HearAllBrought(RoomEvent raised)
    {
        if (_rejoin && raised.Sender == Net.Client.LocalPlayer.ActorNumber) Call(nameof(EnterAnew), AvatarComesWithin);
    }

    /// <summary>Lets the player enter once more: his link had broken, unnoticed, before he entered.</summary>
    void EnterAnew()
    {
        if (!_rejoin || !Net.Client.InRoom || gameProcess is not (GameProcess.game or GameProcess.restart) || ps.IsAlive) return;
        if (gameTypeController is TeamControllerBase sides) sides.EnterGame(sides.DetectTeam());
        else EnterGame(gameTypeController?.respawnPlace() ?? Vector3.Zero);
    }

    void OnJoinFailed(Failure failure)
    {
        if (_rejoin) LoseBattle();
    }

    /// <summary>The link is lost for good, and with it the battle, also for a player who was still choosing his side.</summary>
    void LoseBattle()
    {
        if (gameProcess == GameProcess.end) return;
        if (ps is null) TeskUI.currentMenu?.ActiveSelf = false;
        EndGame(EndGameType.netError);
    }

    /// <summary>The relay itself has thrown the player out: the game server learns who was there.</summary>
    void OnConnectionFailed(int cause)
    {
        if ((LossCause)cause != LossCause.EndedByServer) return;
        Log.Info("Connection fail");
        Zolt.SS?.Request((int)ServerRequestCode.RoomLost, new()
        {
            ["roomname"] = Zolt.OH?.tempMap?.roomName ?? "",
            ["plist"] = string.Concat(playersInfo.Select(static entry => "!" + ServerScript.GetServerCode(entry.serverId, 8))),
        }, (ServerCallback?)null);
        Log.Info(PlayerList());
    }

    /// <summary>The player's avatar stands in the world, for the first time or again.</summary>
    void OwnAvatarCame(PlayerScript avatar)
    {
        ps = avatar;
        if (gameProcess == GameProcess.end) WatchTheEnd();               // nobody plays on behind the last pages
        if (!_rejoin && !startFreeze) Call(nameof(TellAim), OnceSideIsTold);
        if (!_rejoin || !Net.Client.InRoom) return;                      // made on a dead link, it will not last
        BeBack();
    }

    void BeBack()
    {
        (_rejoin, _reconnectCnt) = (false, 0);
        seatComesUntil = Time.Now + SeatComesWithin;
        botsTimeout = Time.Now + BotsWaitAfterReturn;
        NO.SendMeGameParams();                           // the others have gone on
        foreach (var vehicle in Scenes.All<TransportScript>()) vehicle.AskAgain();
    }

    // ---- the ways out ----

    /// <summary>Out of the room, his avatar with him.</summary>
    public void ExitGame() => LoadMainMenu();

    public void ExitToMainMenu() => EndGame(EndGameType.exit);

    public void LoadMainMenu()
    {
        if (Zolt.OH is { } application) application.LeaveToMenu();
        else Log.Error("There is no menu to go back to.");
    }
}
