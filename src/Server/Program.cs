using System.Globalization;
using Vantor.Game;
using Vantor.Server;

// Runs the servers alone, for players on one network: dotnet run --project src/Server -- [--profile FOLDER]
CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
if (args is not ([] or ["--profile", _]))
{
    Console.Error.WriteLine("Usage: server [--profile FOLDER]. The folder holds settings.json and the players' progress.");
    return 2;
}

var folder = args is [_, var named] ? named : DataFolder.Of("server");
try
{
    var settings = Settings.Load(folder);
    await using var servers = await Servers.Start(new ServerOptions(settings, folder) { Alone = true });
    var file = Path.Combine(folder, "settings.json");
    Console.WriteLine($"Players need passPhrase and checkAddend from '{file}' in their own settings, and this server's address.");
    if (settings.Listen == "127.0.0.1")
        Console.WriteLine("Only this machine reaches the server: \"listen\" in its settings opens it to the network, \"port\" keeps its port.");
    await servers.Ended;
    return 0;
}
catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
