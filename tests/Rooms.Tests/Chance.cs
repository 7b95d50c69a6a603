namespace Vantor.Rooms.Tests;

/// <summary>Chance with another beginning in each run; whichever way a test fails, its output names it.</summary>
static class Chance
{
    public static Random Begin()
    {
        var seed = Environment.TickCount;
        TestContext.Current.TestOutputHelper?.WriteLine($"seed {seed}");
        return new Random(seed);
    }
}
