using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A button over the battle that holds a key.</summary>
public class HUDTouch : TouchZone
{
    /// <summary>As <see cref="ZoltInput"/> numbers them; 0 for all keys of the name.</summary>
    public int key;
    public string axis = "";

    public Callback? exec;

    protected override void StateUpdate(bool down)
    {
        if (key != 0) ZoltInput.Press(key, down);
        else ZoltInput.Press(axis, down);
        if (down) exec?.Invoke();
    }

    void OnPress(bool down)
    {
        if (down) TouchDown(Vector2.Zero);
        else TouchUp(Vector2.Zero);
    }
}
