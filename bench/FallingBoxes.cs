using System.Numerics;
using BenchmarkDotNet.Attributes;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>A hundred crates fall onto the hills: the first hundred steps, of which most are spent in the heap.</summary>
[MemoryDiagnoser]
public class FallingBoxes
{
    const int Steps = 100;

    readonly Body[] boxes = new Body[100];

    [GlobalSetup]
    public void Build()
    {
        Runtime.Start(headless: true);
        Hills.Build();
        for (var i = 0; i < boxes.Length; i++)
        {
            boxes[i] = new Body();
            Scenes.Add(new SceneObject("box") { Parts = { new BoxCollider(), boxes[i] } });
        }
    }

    [IterationSetup]
    public void Lift()
    {
        for (var i = 0; i < boxes.Length; i++)
        {
            boxes[i].Transform.SetPose(new Vector3(40 + i % 5 * 1.3f, 15 + i / 5 * 1.2f, 40 + i % 7), Quaternion.Identity);
            boxes[i].Velocity = boxes[i].AngularVelocity = default;
            boxes[i].WakeUp();
        }
    }

    [Benchmark(OperationsPerInvoke = Steps)]
    public void Step()
    {
        for (var i = 0; i < Steps; i++) Runtime.Frame(Time.FixedDelta);
    }
}
