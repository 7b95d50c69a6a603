using System.Numerics;
using static Vantor.Engine.Tests.Laboratory;

namespace Vantor.Engine.Tests;

/// <summary>A figure that walks where the test leads it.</summary>
public abstract class TestWithWalker
{
    private protected const float Speed = 4;

    const float Gravity = 15;

    private protected readonly CharacterController walker = Person();
    float falling;

    protected TestWithWalker() => Runtime.Start(headless: true);

    private protected Vector3 Feet => walker.Transform.Position;

    private protected void Stand(Vector3 at)
    {
        Place(walker, at);
        Walk(default, 0.2f);
    }

    /// <summary>Walks as the game does: sideways at a speed, with gravity that grows until the feet touch the ground.</summary>
    private protected void Walk(Vector3 direction, float seconds, float frame = 0.02f)
    {
        for (var passed = 0f; passed < seconds; passed += frame)
        {
            Runtime.Frame(frame);
            falling = walker.Grounded ? Gravity * frame : falling + Gravity * frame;
            walker.Move((direction * Speed - Vector3.UnitY * falling) * frame);
        }
    }
}
