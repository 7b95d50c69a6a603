using System.Diagnostics;

namespace Vantor.Desktop.Tests;

/// <summary>The game as a process of its own, played through its script commands.</summary>
public sealed class PlayedGame : IDisposable
{
    /// <summary>Longer than the game itself waits for anything: only one that hangs is given up.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(3);

    static readonly string[] troubles = ["Error:", "Exception:", "Unhandled"];

    readonly string home;
    readonly Process process;
    readonly List<string> errors = [];

    /// <summary>Lines of the log that tell of something that went wrong.</summary>
    public IReadOnlyList<string> Errors
    {
        get { lock (errors) return [.. errors]; }
    }

    /// <param name="home">A folder for all that the game keeps; the same one again is a second start.</param>
    public PlayedGame(string arguments, string home)
    {
        this.home = home;
        process = Start($"--script - {arguments}", home);
        process.ErrorDataReceived += (_, line) =>
        {
            if (line.Data is not { } text || !troubles.Any(text.StartsWith)) return;
            lock (errors) errors.Add(text);
        };
        process.BeginErrorReadLine();
    }

    static Process Start(string arguments, string home)
    {
        var game = Path.Combine(AppContext.BaseDirectory, "Vantor.Desktop.dll");
        return Process.Start(new ProcessStartInfo("dotnet", $"\"{game}\" {arguments}")
        {
            // On a Russian machine, where 0.5 is "0,5": what is written and read must not depend on it.
            Environment = { ["XDG_DATA_HOME"] = home, ["LC_ALL"] = "ru_RU.UTF-8" },
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
        }) ?? throw new InvalidOperationException("The game did not start.");
    }

    /// <summary>Starts a game that will not run, and gives its reason.</summary>
    public static string Refusal(string arguments, string home)
    {
        using var refused = Start($"--script - {arguments}", home);
        var reason = refused.StandardError.ReadToEndAsync();
        try
        {
            refused.StandardInput.WriteLine("find info");
            refused.StandardInput.WriteLine("click quit");
            refused.StandardInput.Flush();
        }
        catch (IOException) { }              // it has ended without a window
        if (reason.Wait(patience)) return reason.Result;
        refused.Kill(entireProcessTree: true);
        throw new TimeoutException($"The game runs with \"{arguments}\".");
    }

    /// <summary>Gives one command and waits until it is done; throws if it failed.</summary>
    public void Do(string command)
    {
        process.StandardInput.WriteLine(command);
        var limit = DateTime.UtcNow + patience;
        while (DateTime.UtcNow < limit)
        {
            var reading = process.StandardOutput.ReadLineAsync();
            if (!reading.Wait(limit - DateTime.UtcNow)) break;
            if (reading.Result is null)
                throw new InvalidOperationException($"The game ended before \"{command}\" was done. {string.Join('\n', Errors)}");
            if (reading.Result == "done") return;
            if (reading.Result.StartsWith("failed: ")) throw new InvalidOperationException($"\"{command}\" {reading.Result}");
        }
        throw new TimeoutException($"\"{command}\" was not done in {patience.TotalSeconds} s.");
    }

    /// <summary>Saves the frame and gives it as a picture.</summary>
    public Engine.Texture Look()
    {
        var file = Path.Combine(home, "frame.png");
        Do($"save {file}");
        return Engine.Texture.FromPng(File.ReadAllBytes(file)) ?? throw new InvalidDataException("The saved frame is unreadable.");
    }

    /// <summary>Closes the game as a player does and waits for its end and its last words.</summary>
    public void Quit()
    {
        Do("quit");
        if (!process.WaitForExit(patience)) throw new TimeoutException("The game did not end.");
        process.WaitForExit();
        Assert.Equal(0, process.ExitCode);
    }

    public void Dispose()
    {
        if (!process.HasExited) process.Kill(entireProcessTree: true);
        process.WaitForExit();
        process.Dispose();
    }
}
