namespace Vantor.Engine.Tests;

public sealed class PrefsTests : IDisposable
{
    readonly string folder = Path.Combine(Path.GetTempPath(), "prefs-" + Guid.NewGuid());
    readonly LogLines log = new();

    public PrefsTests() => Runtime.Start(headless: true, folder);

    public void Dispose()
    {
        log.Dispose();
        Runtime.Stop();
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Values_outlive_the_program_with_their_types()
    {
        Prefs.Set("int", 5);
        Prefs.Set("whole float", 5f);
        Prefs.Set("limit", float.PositiveInfinity);
        Prefs.Set("text", "Привет \"мир\"\n\ud800");
        Prefs.Set("gone", 1);
        Prefs.Delete("gone");
        Runtime.Start(headless: true, folder);

        Assert.Equal(5, Prefs.Int("int"));
        Assert.Equal(5f, Prefs.Float("whole float"));
        Assert.Equal(float.PositiveInfinity, Prefs.Float("limit"));
        Assert.StartsWith("Привет \"мир\"\n", Prefs.Text("text"));
        Assert.False(Prefs.Has("gone"));
        Assert.Equal((7, 8f, "none"), (Prefs.Int("whole float", 7), Prefs.Float("int", 8), Prefs.Text("int", "none")));
    }

    [Fact]
    public void A_frame_that_changed_something_saves_it_for_its_user_only()
    {
        Prefs.Set("volume", 0.5f);
        Runtime.Frame(0.02f);
        var file = Assert.Single(Directory.GetFiles(folder));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    /// <summary>A slider being dragged changes its value every frame.</summary>
    [Fact]
    public void Many_changes_in_a_short_time_are_saved_together()
    {
        var file = Path.Combine(folder, "prefs.json");
        Prefs.Set("volume", 1);
        Runtime.Frame(0.02f);
        File.Delete(file);
        Prefs.Set("volume", 2);
        Runtime.Frame(0.02f);
        Assert.False(File.Exists(file));
        Runtime.Frame(1);
        Assert.True(File.Exists(file));

        File.Delete(file);
        Prefs.Set("volume", 2);          // nothing new
        Runtime.Frame(1);
        Assert.False(File.Exists(file));
    }

    [Fact]
    public void A_failed_save_loses_nothing_and_says_so_once()
    {
        Prefs.Set("a", 1);
        Prefs.Save();
        var file = Path.Combine(folder, "prefs.json");
        var old = File.ReadAllText(file);

        // Where the file must go stands a folder: no user, not even root, can write it.
        File.Delete(file);
        Directory.CreateDirectory(Path.Combine(file, "in the way"));
        Prefs.Set("b", 2);
        for (var i = 0; i < 1500; i++) Runtime.Frame(0.02f);
        Assert.Single(log.All);
        Assert.Single(Directory.GetFileSystemEntries(folder));

        Directory.Delete(file, recursive: true);
        File.WriteAllText(file, old);
        for (var i = 0; i < 600; i++) Runtime.Frame(0.02f);
        Runtime.Start(headless: true, folder);
        Assert.Equal((1, 2), (Prefs.Int("a"), Prefs.Int("b")));
    }

    [Fact]
    public void An_unreadable_file_is_kept_aside()
    {
        var file = Path.Combine(folder, "prefs.json");
        Directory.CreateDirectory(folder);
        File.WriteAllText(file, "{ \"Ints\": { \"a\": ");
        Runtime.Start(headless: true, folder);
        Assert.False(Prefs.Has("a"));
        Assert.Single(log.All);
        Prefs.Set("a", 3);
        Runtime.Start(headless: true, folder);
        Assert.Equal(3, Prefs.Int("a"));
        Assert.True(File.Exists(file + ".unreadable"));
    }
}
