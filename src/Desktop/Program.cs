using System.Globalization;
using Vantor.Content;
using Vantor.Desktop;
using Vantor.Engine;

// Numbers look the same on every machine; CurrentUICulture stays and tells the player's language.
CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;

var arguments = new Arguments(args);
if (arguments.Fault != "")
{
    Console.Error.WriteLine(arguments.Fault);
    return 2;
}

var size = arguments["size", "1280x720"].Split('x');
if (size.Length != 2 || !int.TryParse(size[0], out var width) || !int.TryParse(size[1], out var height))
{
    Console.Error.WriteLine("--size takes width x height, such as 1280x720.");
    return 2;
}

var profile = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Vantor", Path.GetFileName(arguments["profile", "player"]));
using var backend = Backend.Begin(profile, arguments);
if (backend is null) return 2;
try { Window.Open("Vantor", width, height); }
catch (InvalidOperationException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
Runtime.Start(headless: false, profile);
backend.Await();
// The game fetches its bundles itself; a scene that is looked at by itself has them all at once.
if (arguments["scene"] == "") BuiltContent.OpenInstalled();
else BuiltContent.OpenAll();
GameContent.Register(arguments["map", "Town"]);
Scenes.Load(arguments["scene", GameContent.FirstScene]);
if (arguments["script"] is not "" and var script) Scenes.Add(new SceneObject("script") { KeepAcrossLoads = true, Parts = { new Script(script) } });
Window.Run();
Window.Close();
return 0;
