using System.Numerics;
using BenchmarkDotNet.Attributes;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>One frame's moves of the 16 avatars of a battle, over hills, steps and round trunks.</summary>
[MemoryDiagnoser]
public class WalkingFigures
{
    const int Figures = 16;
    const float Frame = 0.02f, Gravity = 15, Speed = 4;

    readonly CharacterController[] figures = new CharacterController[Figures];
    readonly float[] falling = new float[Figures];

    [GlobalSetup]
    public void Build()
    {
        Runtime.Start(headless: true);
        Hills.Build();
        for (var i = 0; i < Figures; i++)
        {
            figures[i] = new CharacterController { Radius = 0.4f, Height = 1.8f, Center = new Vector3(0, 0.93f, 0) };
            var figure = new SceneObject("figure") { Layer = Layers.Player, Parts = { figures[i] } };
            figure.Transform.Position = Start(i);
            Scenes.Add(figure);
        }
        Runtime.Frame(Frame);
    }

    static Vector3 Start(int figure) => new(20 + figure * 4, 20, 30 + figure * 2);

    [Benchmark]
    public void Walk()
    {
        for (var i = 0; i < Figures; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.3f);
            Move(i, new Vector3(sin, 0, cos) * Speed);
            if (IsAtEdge(figures[i].Transform.Position)) figures[i].Transform.Position = Start(i);
        }
    }

    static bool IsAtEdge(Vector3 place) => place is not { X: > 2 and < Hills.Size - 2, Z: > 2 and < Hills.Size - 2 };

    [Benchmark]
    public void Rest()
    {
        for (var i = 0; i < Figures; i++) Move(i, default);
    }

    void Move(int figure, Vector3 velocity)
    {
        falling[figure] = figures[figure].Grounded ? Gravity * Frame : falling[figure] + Gravity * Frame;
        figures[figure].Move((velocity - Vector3.UnitY * falling[figure]) * Frame);
    }
}
