namespace Vantor.Rooms;

/// <summary>Estimates the clock of the other end. The answer that took the shortest time tells it best.</summary>
sealed class RemoteClock(Func<double> local)
{
    const int Remembered = 8;

    readonly Queue<(double RoundTrip, double Ahead)> answers = new();
    double ahead;

    public double Time => local() + ahead;

    /// <summary>A first guess, too early by the way that it took.</summary>
    public void Set(double remote)
    {
        if (answers.Count == 0) ahead = remote - local();
    }

    public void Answer(double asked, double remote)
    {
        var roundTrip = local() - asked;
        if (roundTrip < 0) return;
        if (answers.Count == Remembered) answers.Dequeue();
        answers.Enqueue((roundTrip, remote + roundTrip / 2 - local()));
        ahead = answers.MinBy(static answer => answer.RoundTrip).Ahead;
    }
}
