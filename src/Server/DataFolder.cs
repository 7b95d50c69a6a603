namespace Vantor.Server;

/// <summary>Where this user's games and servers keep what they know, each in a folder of its own.</summary>
public static class DataFolder
{
    /// <summary>The variable belongs to Linux, but whoever sets it elsewhere means it too.</summary>
    public static string Of(string name) => Path.Combine(
        Environment.GetEnvironmentVariable("XDG_DATA_HOME") is { } set && Path.IsPathFullyQualified(set) ? set
            : Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Vantor", name);
}
