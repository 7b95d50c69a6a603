using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Vantor.Bench;

switch (args)
{
    case ["world"]: WorldMeasures.Run(); return;
    case ["drawing"]: DrawnWorld.Run(); return;
    case ["rooms"]: RoomMeasures.Run(); return;
    case ["fights", .. var maps]: FightMeasures.Run(maps); return;
    case ["waves"]: WaveMeasures.Run(); return;
    case ["pay", .. var types]: PayMeasures.Run(types); return;
    case ["crowd"]: CrowdMeasures.Run(); return;
    case ["relay"]: RoomMeasures.Serve(); return;
}

// The services are static and the build writes to a folder of its own, so the measured code runs in this very process.
var job = Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance);
var config = DefaultConfig.Instance.AddJob(job).WithArtifactsPath("artifacts/benchmarks");
BenchmarkSwitcher.FromAssembly(typeof(ScrollingList).Assembly).Run(args, config);
