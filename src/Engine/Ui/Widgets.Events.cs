using System.Numerics;

namespace Vantor.Engine.Ui;

static partial class Widgets
{
    const float DragBegins = 8;                // units that the pressed pointer may tremble
    const float DoubleClickTime = 0.35f;
    const float TooltipAfter = 0.45f;

    static readonly Key[] buttons = [Key.Pointer0, Key.Pointer1, Key.Pointer2];
    static readonly Key[] toldKeys = [.. Enum.GetValues<Key>().Where(key => key is not Key.None and < Key.Pointer0)];

    static SceneObject? hovered, clicked, tooltipOf;
    static ScrollView? scrolling;
    static bool dragging, tooltipShown;
    static float clickedAt, restsSince;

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
        if (!Touch.Pressed.IsAlive) Touch.Pressed = null;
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

    static void Press()
    {
        HideTooltip();
        Touch.TotalDrag = Vector2.Zero;
        dragging = false;
        var target = Touch.Pressed = Touch.Under;
        scrolling = target is null || target.Get<ITakesDrags>() is not null ? null : target.GetAbove<ScrollView>();
        scrolling?.Press();
        if (Selected != target) Select(null);
        target?.Send("OnPress", true);
    }

    /// <summary>A pressed widget hears the pointer wherever it goes.</summary>
    static void TellDrag()
    {
        if (Touch.Delta == Vector2.Zero || Touch.Pressed is not { } target) return;
        Touch.TotalDrag += Touch.Delta;
        var delta = Touch.Delta;
        if (!dragging)
        {
            if (Touch.TotalDrag.Length() < DragBegins * UiSpace.PixelsPerUnit) return;
            dragging = true;
            delta = Touch.TotalDrag;
            target.Send("OnDragStart");
        }
        if (target.IsAlive) target.Send("OnDrag", delta);
        if (scrolling.IsAlive && scrolling.Running) scrolling.Drag(delta);
    }

    static void Release()
    {
        var target = Touch.Pressed;
        var isClick = !dragging && Touch.Under == target;
        if (dragging && target.IsAlive) target.Send("OnDragEnd");
        if (scrolling.IsAlive) scrolling.Release();
        scrolling = null;
        if (target.IsAlive) target.Send("OnPress", false);
        if (isClick) Click(target);
        Touch.Pressed = null;
        dragging = false;
    }

    static void Click(SceneObject? target)
    {
        Touch.TellClick(Touch.Under);          // first: a menu that this click opens must not take it for one beside it
        if (target.IsAlive && target.Active && Button.HearsClicks(target))
        {
            Select(target);
            target.Send("OnClick");
            if (clicked == target && Time.Real - clickedAt <= DoubleClickTime && target.IsAlive)
            {
                target.Send("OnDoubleClick");
                target = null;                 // a third click begins anew
            }
            (clicked, clickedAt) = (target, Time.Real);
        }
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
        Selected = hovered = clicked = tooltipOf = null;
        scrolling = null;
        dragging = tooltipShown = false;
        clickedAt = restsSince = 0;
    }
}
