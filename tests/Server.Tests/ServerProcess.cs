using System.Diagnostics;
using Vantor.Game;

namespace Vantor.Server.Tests;

/// <summary>The servers as a program of their own, which can be killed.</summary>
sealed class ServerProcess : IDisposable
{
    const string Ready = "Servers on ";

    readonly Process process;

    /// <param name="fileLimit">KB; no file of the server grows beyond it, as on a full disk.</param>
    public ServerProcess(string folder, int? fileLimit = null)
    {
        string[] command = ["dotnet", typeof(Servers).Assembly.Location, "--profile", folder];
        if (fileLimit is { } most) command = ["bash", "-c", $"trap '' XFSZ; ulimit -f {most}; exec \"$@\"", "bash", .. command];
        process = Process.Start(new ProcessStartInfo(command[0], command[1..])
        {
            RedirectStandardOutput = true,
            Environment = { ["DOTNET_EnableWriteXorExecute"] = "0" },            // or the runtime needs a large file itself
        })
            ?? throw new InvalidOperationException("The server did not start.");
        try { Addresses = ServerAddresses.At(AwaitReady().WaitAsync(Patience.Limit).GetAwaiter().GetResult()); }
        catch
        {
            Dispose();
            throw;
        }
        _ = process.StandardOutput.ReadToEndAsync();         // a full pipe would hold it up
    }

    async Task<string> AwaitReady()
    {
        while (await process.StandardOutput.ReadLineAsync() is { } line)
            if (line.StartsWith(Ready)) return line[Ready.Length..];
        throw new InvalidOperationException("The server ended before it was ready.");
    }

    public ServerAddresses Addresses { get; }

    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        process.Dispose();
    }
}
