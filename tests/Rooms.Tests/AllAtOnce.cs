// Rooms, relays and clients are ordinary objects, and their tests mostly wait: they run beside each other.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All)]
