using Vantor.Engine;

namespace Vantor.Game;

// For the console, and for those who measure the game.
partial class BattleControllerScript
{
    readonly FrameSpeed speed = new();

    string PlayerList() =>
        "=======================\r\n" + string.Concat(playersInfo.Select(static entry => $"{entry.serverId:X} {entry.UID} {entry.Name}\r\n"));

    void CMD_plist(string[] words)
    {
        Input.Clipboard = PlayerList();
        Log.Info(PlayerList());
    }

    void CMD_gametime(string[] words) => Log.Info($"{gameStartTime} {gameEndTime}");
}
