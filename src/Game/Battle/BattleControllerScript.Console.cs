using Vantor.Engine;

namespace Vantor.Game;

// For the console, and for those who measure the game.
partial class BattleControllerScript
{
    const string ReportedQuality = "FPSStats";
    const float BeforeReport = 120;

    readonly FrameSpeed speed = new();

    void BeginMeasuring()
    {
        Zolt.OH?.ResetFPS();
        if (Prefs.Int(ReportedQuality, -1) != Screen.Quality) Call(nameof(FPSStats), BeforeReport);
    }

    /// <summary>Tells the game server how fast a battle runs here, once for each quality of the picture.</summary>
    void FPSStats()
    {
        var (rate, quality) = (Zolt.OH?.GetFPS() ?? 0, Screen.Quality);
        Log.Info($"FPSStats '{Screen.CardName}/{quality}' {rate}");
        Prefs.Set(ReportedQuality, quality);
        Zolt.SS?.Request((int)ServerRequestCode.FPSStats, new() { ["fps"] = $"{rate}", ["l"] = $"{quality}", ["m"] = Screen.CardName }, (ServerCallback?)null);
    }

    void CMD_kick(string[] words)
    {
        if (GUIConsole.IsComplete(words, "kick USER_ID")) NO.KickPlayer(words[1]);
    }

    string PlayerList() =>
        "=======================\r\n" + string.Concat(playersInfo.Select(static entry => $"{entry.serverId:X} {entry.UID} {entry.Name}\r\n"));

    void CMD_plist(string[] words)
    {
        Input.Clipboard = PlayerList();
        Log.Info(PlayerList());
    }

    void CMD_gametime(string[] words) => Log.Info($"{gameStartTime} {gameEndTime}");
}
