// The game's services are static and belong to one thread: the tests that play the game of this process take turns. Beside them run only the
// classes with a collection of their own, which play separate games.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.Collections)]
[assembly: CollectionBehavior(CollectionBehavior.CollectionPerAssembly)]
