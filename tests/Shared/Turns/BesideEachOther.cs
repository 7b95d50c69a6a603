// Each test plays games of its own, as fast as it can: as many run at once as there are processors.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All)]
