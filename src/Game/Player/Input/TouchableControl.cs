using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Something on the screen that a finger, or a key in its place, holds.</summary>
public abstract class TouchableControl : Component, ITouchable
{
    bool held, isDown, isUp;

    /// <summary>The push from the middle, at most 1 long.</summary>
    protected Vector2 Deflection { get; private set; }

    public bool Pressed() => held;

    /// <summary>True in the one frame in which a press, or its end, reaches the game.</summary>
    public bool JustPressed() => isDown;
    public bool JustReleased() => isUp;

    public void TouchDown(Vector2 deflection) => Change(true, deflection);
    public void TouchUp(Vector2 deflection) => Change(false, deflection);
    public void TouchMove(Vector2 deflection) => Deflection = deflection;

    void Change(bool down, Vector2 deflection)
    {
        (held, isDown, isUp) = (down, down, !down);
        Deflection = deflection;
        StateUpdate(down);
    }

    /// <summary>Forgets the presses of this frame, which everybody has seen now.</summary>
    internal void EndFrame()
    {
        isDown = isUp = false;
        if (!held) Deflection = Vector2.Zero;
    }

    protected virtual void StateUpdate(bool down) { }

    protected override void OnDisable()
    {
        if (held) Change(false, Vector2.Zero);
    }
}
