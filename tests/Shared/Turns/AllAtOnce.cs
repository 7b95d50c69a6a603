// What these tests play with are objects of their own, and they mostly wait: they run beside each other, more than there are processors.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All, MaxThreads = 24)]
