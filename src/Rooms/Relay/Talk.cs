namespace Vantor.Rooms;

/// <summary>
/// What a user has said of late, and how often he has come into rooms, on all his links together and on those that have ended: all of it is passed
/// on to many.
/// </summary>
/// <param name="entriesAtOnce">See <see cref="RelaySettings.EntriesAtOnce"/>.</param>
sealed class Talk(int entriesAtOnce)
{
    /// <summary>Bytes that he may say at once, and a second from then on: many times what a master with his monsters does.</summary>
    const int Burst = 4 << 20, BytesInSecond = 1 << 19;

    /// <summary>
    /// Count with each frame, since short ones make as much work for all who hear them. An object that all have to build is the most work:
    /// three hundred at once and forty a second are many.
    /// </summary>
    const int Hearing = 500, Making = 12_000;

    /// <summary>Hardly a frame has more bytes than are usual. Each one beyond them weighs so much more: on a slow line all others wait for it.</summary>
    const int Usual = 200, Weight = 8;

    /// <summary>Seconds after which he may come in once more. A broken link takes longer to be noticed.</summary>
    const int BetweenEntries = 3;

    readonly Allowance entries = new();
    long said, lastSaid;

    public void Count(ReadOnlySpan<byte> frame, long now)
    {
        said = Left(now) + frame.Length + Weight * Math.Max(0, frame.Length - Usual) + (frame is [(byte)Frame.Create, ..] ? Making : Hearing);
        lastSaid = now;
        if (said > Burst) throw new BadPacketException("more than anybody has to say");
    }

    /// <summary>
    /// Counts that he comes into a room; false if he has done so too often. Whoever comes back to his seat may do so twice as often, lest he lose
    /// his battle because he had looked for a room before.
    /// </summary>
    public bool MayEnter(bool returns, long now) =>
        entries.Allows(now / 1000.0, BetweenEntries, early: BetweenEntries * (entriesAtOnce * (returns ? 2 : 1) - 1));

    /// <summary>Nothing of it counts any more.</summary>
    public bool IsForgotten(long now) => Left(now) == 0 && entries.IsForgotten(now / 1000.0);

    long Left(long now) => Math.Max(0, said - (now - lastSaid) * BytesInSecond / 1000);
}
