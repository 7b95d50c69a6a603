using BenchmarkDotNet.Attributes;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>A frame of 5,000 objects, each with a component that has a per-frame hook or none.</summary>
[MemoryDiagnoser]
public class ManyObjects
{
    const int Objects = 5000;

    sealed class Idle : Component;

    sealed class Busy : Component
    {
        protected override void OnUpdate() { }
    }

    [Params(false, true)]
    public bool Hooks { get; set; }

    [GlobalSetup]
    public void Fill()
    {
        Runtime.Start(headless: true);
        for (var i = 0; i < Objects; i++) Scenes.Add(new SceneObject("o") { Parts = { Hooks ? new Busy() : new Idle() } });
        for (var i = 0; i < 10; i++) Runtime.Frame(0.016f);
    }

    [Benchmark]
    public void Frame() => Runtime.Frame(0.016f);
}
