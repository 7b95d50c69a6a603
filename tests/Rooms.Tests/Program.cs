using Xunit.MicrosoftTestingPlatform;

namespace Vantor.Rooms.Tests;

/// <summary>Runs the tests, or is one player in a process of its own for one of them.</summary>
static class Program
{
    public static Task<int> Main(string[] args)
    {
        if (args is not ["--player", var port, var id])
            return TestPlatformTestFramework.RunAsync(args, SelfRegisteredExtensions.AddSelfRegisteredExtensions);
        Play(int.Parse(port), id);
        return Task.FromResult(0);
    }

    /// <summary>Enters the room with one avatar and streams how often it went round, until the process is killed or its parent ends.</summary>
    static void Play(int port, string id)
    {
        var parentEnded = Task.Run(Console.In.ReadToEnd);
        using var player = new TestClient(id);
        TestView? avatar = null;
        player.Client.Connect(new RoomSettings("127.0.0.1", port, new SignIn(id, "", "secret", "")), "1");
        while (!parentEnded.IsCompleted)
        {
            player.Client.Update();
            if (player.Client.InLobby) player.Client.Join("room");
            if (player.Client.InRoom)
            {
                avatar ??= player.Make("avatar");
                avatar.State = (avatar.State ?? 0) + 1;
            }
            Thread.Sleep(5);
        }
    }
}
