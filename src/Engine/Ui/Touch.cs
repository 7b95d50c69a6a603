using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>What the pointer is doing to the screens; to be read during an event or at any other time.</summary>
public static class Touch
{
    /// <summary>Pixels from the lower left of the window.</summary>
    public static Vector2 Position { get; internal set; }

    /// <summary>Pixels since the button went down.</summary>
    public static Vector2 TotalDrag { get; internal set; }

    /// <summary>Pixels since the last frame.</summary>
    public static Vector2 Delta { get; internal set; }

    /// <summary>0 left, 1 right, 2 middle: the button that the present event is about.</summary>
    public static int Button { get; internal set; }

    /// <summary>The object that went down with the button and hears everything until it comes up.</summary>
    public static SceneObject? Pressed { get; internal set; }

    /// <summary>The object under the pointer; none where the world is.</summary>
    public static SceneObject? Under { get; internal set; }

    /// <summary>The object that was pressed last and hears the keys.</summary>
    public static SceneObject? Selected { get => Widgets.Selected; set => Widgets.Select(value); }

    /// <summary>Any button went down (true) or came up, with the object under the pointer.</summary>
    public static event Action<SceneObject?, bool>? AnyPress;

    /// <summary>Any click, with the object under the pointer; none where the world is.</summary>
    public static event Action<SceneObject?>? AnyClick;

    internal static void TellPress(SceneObject? hit, bool pressed)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(AnyPress)) Guard.Run(() => listener(hit, pressed));
    }

    internal static void TellClick(SceneObject? hit) => Guard.Tell(AnyClick, hit);

    internal static void Reset()
    {
        Position = TotalDrag = Delta = default;
        Button = 0;
        Pressed = Under = null;
        AnyPress = null;
        AnyClick = null;
    }
}
