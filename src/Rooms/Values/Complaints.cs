namespace Vantor.Rooms;

/// <summary>Writes to a log what others do wrong. However much that is, it does not drown the log.</summary>
/// <param name="clock">Seconds since some moment.</param>
public sealed class Complaints(Action<string> log, Func<double> clock)
{
    const int Most = 20;                 // a second

    int written;
    double next;

    public void Add(string line)
    {
        if (clock() >= next) (next, written) = (clock() + 1, 0);
        written++;
        if (written <= Most) log(line);
        if (written == Most) log("Room: what follows within this second is left out.");
    }
}
