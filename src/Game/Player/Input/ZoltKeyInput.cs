using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A key of the battle, which a button on the screen can hold as well.</summary>
/// <param name="key">Its code, or 0.</param>
/// <param name="native">The real key that counts for it, if any.</param>
public sealed class ZoltKeyInput(string axis, int key, Key native = Key.None)
{
    public readonly string axis = axis;
    public readonly int key = key;
    public readonly Key native = native;

    /// <summary>1 while a button on the screen holds it.</summary>
    public float val;

    /// <summary>The frame in which that button was pressed or let go.</summary>
    public long changed = -1;

    /// <summary>Real keys mean letters while the player types.</summary>
    public bool Held => val != 0 || native != Key.None && Input.Held(native) && !Input.Typing;

    public bool Down => val != 0 && changed == Time.Frame || native != Key.None && Input.Pressed(native);
}
