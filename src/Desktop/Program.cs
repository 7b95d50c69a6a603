using System.Globalization;
using Vantor.Content;
using Vantor.Desktop;
using Vantor.Engine;
using Vantor.Game;

// Numbers look the same on every machine; CurrentUICulture stays and tells the player's language.
CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
AppDomain.CurrentDomain.UnhandledException += static (_, fault) =>
{
    if (OperatingSystem.IsWindows()) LastWords.Answer($"The game has to end. {fault.ExceptionObject}");
};

if (args is ["--help" or "-h"])
{
    LastWords.Answer(Arguments.Usage);
    return 0;
}

var arguments = new Arguments(args);
if (arguments.Fault != "")
{
    LastWords.Answer(arguments.Fault);
    return 2;
}

try { return Play(arguments); }
catch (CannotStartException fault)
{
    LastWords.Say(fault.Message, arguments);
    return 2;
}

static int Play(Arguments arguments)
{
    using var profile = ProfileFolder.Take(arguments.Profile);
    using var backend = Backend.Begin(profile.Path, arguments);
    try { Window.Open("Vantor", arguments.Size.Width, arguments.Size.Height); }
    catch (InvalidOperationException e) { throw new CannotStartException(e.Message); }

    LoadParamsScript.KeepsWindowSize = arguments["size"] != "";
    Runtime.Start(headless: false, profile.Path);
    backend.Await();
    var scene = arguments["scene", arguments["map"] == "" ? GameContent.FirstScene : "world"];
    // The game fetches its bundles itself; a scene that is looked at by itself has them all at once.
    if (scene == GameContent.FirstScene) BuiltContent.OpenInstalled();
    else BuiltContent.OpenAll();
    GameContent.Register(arguments["map", "Town"]);
    if (Assets.Load<Texture>(GameContent.Sign) is { } sign) Window.SetIcon(sign);
    Scenes.Load(scene);
    Runtime.Frame(0);
    if (Scenes.Current != scene)             // the log says why
    {
        Window.Close();
        return 2;
    }
    Scenes.Loaded += Compilation.Begin;
    Script.Begin(arguments);
    Window.Run();
    var departure = new Departure();
    Window.RunHidden(() => departure.IsOver);
    Window.Close();
    return 0;
}
