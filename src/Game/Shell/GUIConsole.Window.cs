using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

// How the console looks, and how it is opened and closed.
partial class GUIConsole
{
    const int Above = 6;                 // the overlays of the game
    const float Margin = 12, LineGap = 3;
    const float FootHeight = 60;

    static readonly Color errorColor = Color.Hex(0xFF8A80), warningColor = Color.Hex(0xFFD54F);

    Vector2 scrollPos;
    bool _waitForUp;
    Vector2 _waitDownPos, lastHeld;

    protected override void OnUpdate()
    {
        // While it is open, keys mean letters in its own line.
        if (!show && Input.Typing)
        {
            _waitForUp = false;                          // where the pointer is let go isn't seen
            return;
        }
        if (Input.Pressed(toggleKey)) Show = !show;
        else if (show && Input.Pressed(Key.Escape)) Show = false;
        else if (show) line?.HasFocus = true;
        if (Zolt.BCS is null) FollowSwipe();             // in a battle a held pointer aims
    }

    /// <summary>A pull from the top edge down through the middle opens the console, a push upward closes it.</summary>
    void FollowSwipe()
    {
        var pointer = Input.Pointer;
        if (_waitForUp && Input.Released(Key.Pointer0))
        {
            _waitForUp = false;
            // Where it was let go isn't seen either: in a slow frame the pointer is on its way to the next click by then.
            var way = (lastHeld - _waitDownPos) / new Vector2(Screen.Width, Screen.Height);
            if (way.X > 0.1f || Math.Abs((int)lastHeld.X - Screen.Width / 2) >= Screen.Width / 4) return;
            if (way.Y > 0.2f) Show = false;
            else if (way.Y <= -0.6f && _waitDownPos.Y > Screen.Height * 0.8f) Show = true;
        }
        else if (Input.Pressed(Key.Pointer0)) (_waitForUp, _waitDownPos) = (!IsDragged(Touch.Under), pointer);
        else if (Input.Held(Key.Pointer0) && (pointer.X - _waitDownPos.X) / Screen.Width > 0.2f) _waitForUp = false;
        if (Input.Held(Key.Pointer0)) lastHeld = pointer;
    }

    /// <summary>The pointer drags a list or turns a figure, and doesn't pull the console.</summary>
    static bool IsDragged(SceneObject? under) => under is not null && (under.GetAbove<ScrollView>() is not null || under.Get<ITakesDrags>() is not null);

    protected override void OnGui()
    {
        if (!show) return;
        ZUI.DownScale();
        Gui.Depth = Above + 1;
        if (Gui.Button(new Rect(ZUI.width - 120, 20, 100, 40), Localize.ui_close ?? "×")) Show = false;
        Gui.Depth = Above;
        ConsoleWindow(new Rect(0, 0, ZUI.width, ZUI.height - FootHeight));
    }

    void ConsoleWindow(Rect area)
    {
        Gui.Box(new Rect(area.X - Margin, area.Y, area.Width + 2 * Margin, area.Height));          // wider than the area, so that the box's corners aren't seen
        var width = area.Width - 3 * Margin;
        var shown = entries.Where((entry, i) => !collapse || i == 0 || entry.message != entries[i - 1].message)
            .Select(entry => (entry.type, Text: TextOf(entry), Height: Gui.SizeOf(TextOf(entry), width).Y + LineGap)).ToArray();
        var list = new Rect(Margin, Margin, area.Width - 2 * Margin, area.Height - 5 * Margin);
        scrollPos = Gui.BeginScroll(list, scrollPos, new Rect(0, 0, width, shown.Sum(line => line.Height)));
        var y = 0f;
        foreach (var (type, text, height) in shown)
        {
            Gui.Color = type switch { LogKind.Error or LogKind.Exception => errorColor, LogKind.Warning => warningColor, _ => Color.White };
            Gui.Label(new Rect(0, y, width, height), text);
            y += height;
        }
        Gui.EndScroll();
        Gui.Color = Color.White;
        collapse = Gui.Toggle(new Rect(Margin, area.Height - 3 * Margin, 200, 2 * Margin), collapse, "Collapse");
    }

    static string TextOf(ConsoleMessage entry) => entry.stackTrace.Length == 0 ? entry.message : $"{entry.stackTrace.TrimEnd()}\n{entry.message}";
}
