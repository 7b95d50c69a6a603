using System.Runtime.InteropServices;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Desktop;

/// <summary>Tells why the game does not start: on the terminal, and in a window for all who start it without one.</summary>
static partial class LastWords
{
    const string Title = "Vantor";
    const uint InformationSign = 0x40;

    public static void Say(string reason, Arguments arguments)
    {
        Answer(reason);
        if (!OperatingSystem.IsWindows()) ShowPage(reason, arguments);
    }

    /// <summary>Writes to the terminal, or to whichever program started the game. On Windows a double click gives it neither, so a message box opens.</summary>
    public static void Answer(string text)
    {
        Console.Error.WriteLine(text);
        if (OperatingSystem.IsWindows() && Console.OpenStandardError() == Stream.Null) MessageBoxW(0, text, Title, InformationSign);
    }

    static void ShowPage(string reason, Arguments arguments)
    {
        try { Window.Open(Title, arguments.Size.Width, arguments.Size.Height); }
        catch (InvalidOperationException) { return; }
        Runtime.Start(headless: false);
        BuiltContent.OpenInstalled();
        GameContent.Register("");
        Scenes.Load(SceneNames.Fault);
        Runtime.Frame(0);
        Scenes.First<Empty>()?.infoLabel?.Text = reason;
        Script.Begin(arguments);
        Window.Run();
        Window.Close();
    }

    [LibraryImport("user32.dll", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);
}
