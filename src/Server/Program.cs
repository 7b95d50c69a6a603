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

var folder = args is [_, var named] ? named : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Vantor", "server");
try
{
    await using var servers = await Servers.Start(new ServerOptions(Settings.Load(folder), folder) { Alone = true });
    Console.WriteLine($"Others join with: ./play --server {servers.Addresses.Game} and the pass phrase and check addend of {Path.Combine(folder, "settings.json")}");
    await servers.Ended;
    return 0;
}
catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
