using System.Net;

namespace Vantor.Rooms;

/// <summary>How a relay is started.</summary>
public sealed record RelaySettings
{
    public const int StandardPort = 27400;

    const int LongestBetweenPings = 1000, PingsInTimeout = 5;

    /// <summary>Silence in ms after which a link counts as dead, at either end of it, where nobody says anything else.</summary>
    internal static int UsualTimeout { get; set; } = 5000;

    /// <summary>The time in ms between two signs of life: a quiet link must show several before it counts as dead.</summary>
    internal static int BetweenPings(int timeout) => Math.Min(timeout / PingsInTimeout, LongestBetweenPings);

    /// <summary>Other machines reach the relay only when this says so.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>0 for any free one.</summary>
    public int Port { get; init; } = StandardPort;

    /// <summary>Checks id and token; returns the text of a refusal, or none to let the user in. It runs beside the relay.</summary>
    public Func<SignIn, Task<string?>>? Check { get; init; }

    /// <summary>
    /// Tells the players of every room who the others are, whatever its maker wants: a game that counts by accounts could else not tell them apart.
    /// </summary>
    public bool PublishUserIds { get; init; }

    /// <summary>
    /// The least time in ms for which a lost player keeps his seat, whatever the room's maker wants: a broken link would else end his battle.
    /// </summary>
    public int LeastTimeToLive { get; init; }

    /// <summary>
    /// How often an account may come into rooms one time after the other, more than anybody does who looks for company. Then he has to wait a few
    /// seconds each time: all who are in a room have work with everybody who comes.
    /// </summary>
    internal int EntriesAtOnce { get; init; } = 30;

    /// <summary>
    /// How many links may begin at one address one after the other, more than a house full of players needs. Then there are ten a second: whoever
    /// has signed in is told of all rooms, whichever accounts he has.
    /// </summary>
    internal int LinksAtOnce { get; init; } = 300;

    public Action<string> Log { get; init; } = Console.WriteLine;

    /// <summary>Silence after which a link counts as dead, in ms.</summary>
    public int Timeout { get; init; } = UsualTimeout;

    /// <summary>Measures what a room, a player or a link may take, and tells the machine's time, which somebody may set back.</summary>
    internal TimeProvider Clock { get; init; } = TimeProvider.System;
}
