using Vantor.Content;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Server.Tests;

/// <summary>A whole game without a window, from its first scene on, against servers that others use too.</summary>
static class WholeClient
{
    /// <param name="where">The folders of the servers and of this player's profile, and the servers' address.</param>
    public static void Start((string ServerFolder, string ProfileFolder, string Address) where)
    {
        Settings.Current = Settings.Load(where.ServerFolder);
        ServerAddresses.Current = ServerAddresses.At(where.Address);
        Runtime.Start(headless: true, where.ProfileFolder);
        Prefs.Set(TutorialController.Progress, TutorialController.Begun);            // he begins in the menu
        BuiltContent.OpenInstalled();
        GameContent.Register("Town");
        Scenes.Load(GameContent.FirstScene);
    }

    public static void Frame(float seconds) => Runtime.Frame(seconds);

    public static void Play(int type) => OnlineManager.instance?.QuickPlay((GameType)type);

    /// <summary>His battles begin after a second, as they do where nobody else can come.</summary>
    public static void WaitForNobody()
    {
        if (Zolt.GPS is { } profile) profile.minPlayersToStart = profile.waitTimeToStart = 1;
    }

    /// <summary>The countdown in his lobby ends when the test ends it: it goes by the relay's clock, which waits for no slow machine.</summary>
    public static void WaitForever()
    {
        if (Zolt.GPS is { } profile) profile.waitTimeToStart = 100_000;
    }

    /// <summary>Ends the countdown; false if nothing is counted down.</summary>
    public static bool EndCountdown()
    {
        if (Net.Client.Room is not { } room || !room.TryGet(RoomKeys.Deadline, out float _)) return false;
        room.Write(RoomKeys.Deadline, 0f);
        return true;
    }

    /// <summary>The scene, and in a battle whether it has begun.</summary>
    public static string Place() => Zolt.BCS is { } battle && battle.IsAlive ? $"{battle.gameProcess}" : Zolt.OH is { isLoading: true } ? "loading" : Scenes.Current;

    /// <summary>The number of players in this client's room, without those whose seats wait for them.</summary>
    public static int People() => Net.Client.Players.Count(static player => !player.IsInactive);

    public static bool IsMaster() => Net.Client.IsMaster;
    public static int SecondsLeft() => Zolt.BCS is { } battle ? battle.gameEndTime - (int)Time.Real : -1;
    public static int Avatars() => Scenes.All<PlayerScript>().Count();
}
