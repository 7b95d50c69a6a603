using System.Globalization;
using Vantor.Content;
using Vantor.Desktop;
using Vantor.Engine;

// Numbers look the same on every machine; CurrentUICulture stays and tells the player's language.
CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;

if (args is ["--help" or "-h"])
{
    Console.WriteLine(Arguments.Usage);
    return 0;
}

var arguments = new Arguments(args);
if (arguments.Fault != "")
{
    Console.Error.WriteLine(arguments.Fault);
    return 2;
}

using var profile = ProfileFolder.Take(arguments.Profile);
if (profile is null) return 2;
using var backend = Backend.Begin(profile.Path, arguments);
if (backend is null) return 2;

try { Window.Open("Vantor", arguments.Size.Width, arguments.Size.Height); }
catch (InvalidOperationException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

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
if (arguments["script"] is not "" and var script)
    Scenes.Add(new SceneObject("script") { KeepAcrossLoads = true, Parts = { new Script(script) } });
Window.Run();
Window.Close();
return 0;
