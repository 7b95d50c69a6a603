using System.Numerics;
using Vantor.Engine.Ui;

namespace Vantor.Engine;

/// <summary>
/// Lets real keys and the pointer hold what stands on the screen for fingers, so that the game hears one kind of player. It
/// runs before the start and per-frame hooks.
/// </summary>
public static class TouchKeys
{
    static readonly List<Finger> fingers = [];

    sealed class Finger(ITouchable control, Func<Vector2?> reach)
    {
        public readonly ITouchable Control = control;
        bool down;
        Vector2 last;

        public void Follow()
        {
            if (Control is Component { Running: false })
            {
                down = false;            // whoever switched it off has let go of it as well
                return;
            }
            if (reach() is { } deflection)
            {
                if (down) Control.TouchMove(deflection);
                else Control.TouchDown(deflection);
                (down, last) = (true, deflection);
                return;
            }
            if (down) Control.TouchUp(last);
            down = false;
        }
    }

    /// <summary>Holds a control as long as <paramref name="reach"/> gives a deflection.</summary>
    public static void Bind(ITouchable control, Func<Vector2?> reach) => fingers.Add(new Finger(control, reach));

    /// <summary>Holds a button as long as a key is down.</summary>
    public static void Bind(ITouchable button, Key key) => Bind(button, () => Input.Held(key) && !Input.Typing ? Vector2.Zero : null);

    /// <summary>The stick that walks: W, A, S and D.</summary>
    public static Vector2? Walk()
    {
        if (Input.Typing || !(Input.Held(Key.W) || Input.Held(Key.A) || Input.Held(Key.S) || Input.Held(Key.D))) return null;
        var way = new Vector2(Way(Key.A, Key.D), Way(Key.S, Key.W));
        return way == Vector2.Zero ? way : Vector2.Normalize(way);
    }

    static float Way(Key back, Key forth) => (Input.Held(forth) ? 1 : 0) - (Input.Held(back) ? 1 : 0);

    /// <summary>
    /// The stick that fires while the pointer's left button is down, unless that went down on a widget. <paramref name="aim"/> gives
    /// the deflection, or none while there is nobody to aim.
    /// </summary>
    public static Func<Vector2?> Fire(Func<Vector2?> aim) => () => Input.Held(Key.Pointer0) && !Touch.Pressed.IsAlive ? aim() : null;

    internal static void Press()
    {
        for (var i = 0; i < fingers.Count; i++)
        {
            try { fingers[i].Follow(); }
            catch (Exception e) { Log.Exception(e); }
        }
        fingers.RemoveAll(static finger => finger.Control is Component { IsAlive: false });
    }

    internal static void Reset() => fingers.Clear();
}
