using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Rounds that begin anew, and players whom others want to be gone.
partial class NetworkObject
{
    public const int RedWins = 1, BlueWins = 2, NobodyLeft = 0, NoWord = 4;
    const float ResultTime = 5;
    const int ProofLength = 32;

    /// <summary>The accounts of those who want this client's player to be gone; each of them is told to the game server once.</summary>
    readonly HashSet<string> accusers = [];

    /// <summary>The round is over for all.</summary>
    /// <param name="endFlag">1 or 2 for the side that won it, 4 where nobody is told; else nobody was left.</param>
    public void RoundRestart(int endFlag) => Call(nameof(_RoundRestart), Receivers.All, endFlag);

    [RoomMessage(From.Master)]
    void _RoundRestart(int endFlag, MessageInfo info)
    {
        if (!IsOrder(info)) return;
        var (text, color) = endFlag switch
        {
            RedWins => (Localize.BCS_red_win, BattleControllerScript.sideColor[TeamControllerBase.Red]),
            BlueWins => (Localize.BCS_blue_win, BattleControllerScript.sideColor[TeamControllerBase.Blue]),
            _ => (Localize.BCS_endGame_noSuvivours, Color.White),
        };
        var mode = battle.gameTypeController as RoundGameType;
        if (endFlag != NoWord) battle.hud?.sm?.ShowMessage(endFlag == NobodyLeft ? text : $"{mode?.WhyOver} {text}".Trim(), color, ResultTime);
        mode?.EndRoundAndRestart();
    }

    /// <summary>Tells everybody's mode that something has happened.</summary>
    public void SendNetMessage(string name) => Call(nameof(_SendNetMessage), Receivers.All, name);

    [RoomMessage(From.Anyone)]
    void _SendNetMessage(string name, MessageInfo info)
    {
        var speaker = info.Sender ?? Net.Client.LocalPlayer;
        if (name == Messages.BombPlanted && Scenes.All<BombScript>().Any(bomb => bomb.activated && bomb.Object.Get<NetView>()?.Owner == speaker))
            battle.gameTypeController?.Object.Send(name);
    }

    /// <summary>Has a player's own client tell the game server that somebody wants him to be gone, and who that is.</summary>
    public void KickPlayer(string uid)
    {
        foreach (var player in Net.Client.Players.Where(player => player.UserId == uid).ToArray())
            Call(nameof(_KickPlayer), player, AuxFunc.GetMD5(uid + Zolt.SS?.secret_token));
    }

    [RoomMessage(From.Anyone)]
    void _KickPlayer(string? proof, MessageInfo info)
    {
        if (info.Sender is not { } accuser || proof?.Length != ProofLength || !accusers.Add(accuser.UserId)) return;
        Zolt.SS?.Request((int)ServerRequestCode.KickPlayer, new() { ["uid"] = accuser.UserId, ["test"] = proof }, (ServerCallback?)null);
    }
}
