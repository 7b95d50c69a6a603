using System.Numerics;

namespace Vantor.Engine.Ui;

static partial class Widgets
{
    const float TooltipAfter = 0.45f;

    static readonly Key[] buttons = [Key.Pointer0, Key.Pointer1, Key.Pointer2];
    static readonly Key[] toldKeys = [.. Enum.GetValues<Key>().Where(key => key is not Key.None and < Key.Pointer0)];

    static SceneObject? hovered, tooltipOf;
    static bool tooltipShown;
    static float restsSince;

    public static SceneObject? Selected { get; private set; }

    public static void Select(SceneObject? sceneObject)
    {
        if (Selected == sceneObject) return;
        var before = Selected;
        Selected = sceneObject;
        if (before.IsAlive) before.Send("OnSelect", false);
        if (sceneObject.IsAlive && Selected == sceneObject) sceneObject.Send("OnSelect", true);
    }

    /// <summary>Tells the widgets what the player did since the last frame.</summary>
    public static void TellEvents()
    {
        if (!hovered.IsAlive) hovered = null;
        LoseHidden();
        if (!Selected.IsAlive) Selected = null;
        Touch.Position = Input.Pointer;
        Touch.Delta = Input.PointerMoved;
        Touch.Under = At(Input.Pointer);
        Input.TypedInto = TextInput.Focused is not null;

        if (Touch.Pressed is null) TellHover();
        else TellDrag();
        for (var button = 0; button < buttons.Length; button++) TellButton(button);
        TellWheel();
        TellTooltip();
        TellKeys();
        TextInput.Focused?.Read();
        AskLine.Follow();
    }

    static void TellHover()
    {
        if (Touch.Under == hovered) return;
        var before = hovered;
        hovered = Touch.Under;
        if (before.IsAlive) before.Send("OnHover", false);
        if (hovered.IsAlive) hovered.Send("OnHover", true);
    }

    static void TellButton(int button)
    {
        var key = buttons[button];
        if (Input.Pressed(key))
        {
            Touch.Button = button;
            if (button == 0) Press();
            Touch.TellPress(Touch.Under, true);
        }
        if (!Input.Released(key)) return;
        Touch.Button = button;
        Touch.TellPress(Touch.Under, false);
        if (button == 0) Release();
        Touch.Button = 0;
    }

    static void TellWheel()
    {
        if (Input.Scrolled == 0 || Touch.Under is not { } under) return;
        under.Send("OnScroll", Input.Scrolled);
        for (var at = under; at.IsAlive; at = at.Parent)
            if (at.Get<ScrollView>() is { Running: true } view && view.Wheel(Input.Scrolled)) return;
    }

    static void TellTooltip()
    {
        if (Touch.Delta != Vector2.Zero || Touch.Pressed is not null) restsSince = Time.Real;
        if (tooltipShown && Touch.Under != tooltipOf) HideTooltip();
        if (tooltipShown || Touch.Under is not { } under || Time.Real - restsSince < TooltipAfter) return;
        (tooltipShown, tooltipOf) = (true, under);
        under.Send("OnTooltip", true);
    }

    static void HideTooltip()
    {
        if (!tooltipShown) return;
        tooltipShown = false;
        if (tooltipOf.IsAlive) tooltipOf.Send("OnTooltip", false);
        else Tooltip.Hide();
        restsSince = Time.Real;
    }

    static void TellKeys()
    {
        if (Selected is null) return;
        foreach (var key in toldKeys)
            if (Input.Struck(key) && Selected is { Active: true } selected) selected.Send("OnKey", key);
    }

    static void ResetEvents()
    {
        Selected = hovered = tooltipOf = null;
        tooltipShown = false;
        restsSince = 0;
        ResetPress();
    }
}
