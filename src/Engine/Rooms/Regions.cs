using Vantor.Rooms;

namespace Vantor.Engine;

/// <summary>Which regions the game server allows, and the one that served best; it is remembered from one start to the next.</summary>
public static class Regions
{
    const string Key = "room region";
    const int All = (1 << ((int)Region.rue + 1)) - 1;

    static int enabled = All;

    /// <summary>One bit a region. A remembered region that is not among them is forgotten.</summary>
    public static int Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            if ((enabled & (1 << (int)Best)) == 0) Forget();
        }
    }

    public static Region Best => (Region)Prefs.Int(Key, (int)Region.none);

    /// <summary>In the order of their bits.</summary>
    public static Region[] Allowed => [.. Enum.GetValues<Region>().Where(IsEnabled)];

    public static void Choose(Region region) => Prefs.Set(Key, (int)region);

    public static void Forget() => Prefs.Delete(Key);

    /// <summary>A link has come about: with one relay, the first region that is allowed is the one that serves best.</summary>
    internal static void Remember()
    {
        if (Best != Region.none) return;
        if (Allowed is [var first, ..]) Choose(first);
    }

    static bool IsEnabled(Region region) => region != Region.none && (enabled & (1 << (int)region)) != 0;

    internal static void Reset() => enabled = All;
}
