using System.Numerics;

namespace Vantor.Engine.Ui;

// From the left button going down to its coming up: a click or a drag.
static partial class Widgets
{
    public const float DragBegins = 8;         // units that the pressed pointer may tremble
    public const float DoubleClickTime = 0.5f;

    static SceneObject? clicked;
    static ScrollView? scrolling;
    static bool dragging, mayClick;
    static float clickedAt;

    static void Press()
    {
        HideTooltip();
        Touch.TotalDrag = Vector2.Zero;
        (dragging, mayClick) = (false, true);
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
            (dragging, mayClick) = (true, false);
            delta = Touch.TotalDrag;
            ChooseScrolling(delta);
            target.Send("OnDragStart");
        }
        if (target.IsAlive) target.Send("OnDrag", delta);
        if (scrolling.IsAlive && scrolling.Running) scrolling.Drag(delta);
    }

    /// <summary>A strip that scrolls sideways leaves an upright drag to the list around it.</summary>
    static void ChooseScrolling(Vector2 way)
    {
        if (!scrolling.IsAlive || scrolling.Follows(way)) return;
        for (var at = scrolling.Object.Parent; at is not null; at = at.Parent)
        {
            if (at.Get<ScrollView>() is not { Running: true } around || !around.Follows(way)) continue;
            scrolling.Release();
            scrolling = around;
            around.Press();
            return;
        }
    }

    static void Release()
    {
        var target = Touch.Pressed;
        var isClick = mayClick && Touch.Under == target;
        LetGo(target);
        if (isClick) Click(target);
        Touch.Pressed = null;
    }

    /// <summary>What is hidden or destroyed while it is pressed is let go at once, and the button that comes up later clicks nothing.</summary>
    static void LoseHidden()
    {
        if (Touch.Pressed is not { } target || target.IsAlive && target.Active) return;
        mayClick = false;
        LetGo(target);
        Touch.Pressed = null;
    }

    static void LetGo(SceneObject? target)
    {
        if (dragging && target.IsAlive) target.Send("OnDragEnd");
        if (scrolling.IsAlive) scrolling.Release();
        if (target.IsAlive) target.Send("OnPress", false);
        scrolling = null;
        dragging = false;
    }

    static void Click(SceneObject? target)
    {
        Touch.TellClick(Touch.Under);          // first: a menu that this click opens must not take it for one beside it
        if (!target.IsAlive || !target.Active || !Button.HearsClicks(target)) return;
        Select(target);
        target.Send("OnClick");
        if (clicked == target && Time.Real - clickedAt <= DoubleClickTime && target.IsAlive)
        {
            target.Send("OnDoubleClick");
            target = null;                     // a third click begins anew
        }
        (clicked, clickedAt) = (target, Time.Real);
    }

    static void ResetPress()
    {
        clicked = null;
        scrolling = null;
        dragging = mayClick = false;
        clickedAt = 0;
    }
}
