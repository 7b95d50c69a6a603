namespace Vantor.Rooms;

/// <summary>Where the relay is and who connects to it.</summary>
public sealed record RoomSettings(string Host, int Port, SignIn SignIn)
{
    /// <summary>Silence after which a link counts as dead, in ms. The relay needs as long to notice.</summary>
    public int Timeout { get; init; } = RelaySettings.UsualTimeout;

    /// <summary>The machine's clock, which somebody may set.</summary>
    internal Func<DateTime> WallClock { get; init; } = static () => DateTime.UtcNow;

    /// <summary>Leads into the rooms in place of a socket.</summary>
    internal Func<RoomClient, Link>? Way { get; init; }
}
