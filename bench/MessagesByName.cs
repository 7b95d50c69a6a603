using BenchmarkDotNet.Attributes;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>Messages by name to one component, and to one listener among thousands.</summary>
[MemoryDiagnoser]
public class MessagesByName
{
    sealed class Listener : Component
    {
        int sum;
        void Hear() => sum++;
        void Add(string text) => sum += text.Length;
    }

    sealed class Deaf : Component;

    readonly SceneObject target = new("target") { Parts = { new Listener() } };

    [GlobalSetup]
    public void Fill()
    {
        Runtime.Start(headless: true);
        Scenes.Add(target);
        for (var i = 0; i < 5000; i++) Scenes.Add(new SceneObject("o") { Parts = { new Deaf() } });
    }

    [Benchmark]
    public void Send() => target.Send("Hear");

    [Benchmark]
    public void SendWithArgument() => target.Send("Add", "text");

    [Benchmark]
    public void SendAll() => Scenes.SendAll("Hear");
}
