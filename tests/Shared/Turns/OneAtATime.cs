// The game's services are static and belong to one thread: the tests of a project take turns.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
