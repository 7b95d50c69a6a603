using System.Numerics;

namespace Vantor.Engine.Ui;

public sealed partial class TextInput
{
    const float BlinkTime = 0.5f;
    const int Margin = 12;                     // between the text and the edge of the input's widget

    int caret, anchor;                         // what lies between them is marked
    int first;                                 // the first character that is seen
    float blink;
    Sprite? line, marking;

    bool Selects => caret != anchor;
    int From => Math.Min(caret, anchor);
    int To => Math.Max(caret, anchor);

    void Place(int at, bool keepAnchor)
    {
        caret = Math.Clamp(at, 0, value.Length);
        // Never between the two halves of one character.
        if (caret > 0 && caret < value.Length && char.IsLowSurrogate(value[caret])) caret--;
        if (!keepAnchor) anchor = caret;
        anchor = Math.Clamp(anchor, 0, value.Length);
        blink = 0;
        ShowText();
    }

    /// <summary>The places beside the caret. Some characters are two long.</summary>
    int Before(int at) => at > 1 && char.IsSurrogatePair(value[at - 2], value[at - 1]) ? at - 2 : at - 1;
    int After(int at) => at + 1 < value.Length && char.IsSurrogatePair(value[at], value[at + 1]) ? at + 2 : at + 1;

    float Room => (Object.Get<Widget>()?.Width ?? 200) - 2 * Margin;

    void ShowText()
    {
        if (FocusMark.IsAlive) FocusMark.ActiveSelf = HasFocus;
        if (!Attached || Label is not { } label) return;
        (label.Markup, label.Alpha) = (false, value.Length == 0 ? 0.5f : 1);
        var shown = value.Length == 0 ? placeholder : Secret ? new string('•', value.Length) : value;
        if (HasFocus && value.Length > 0) ShowAroundCaret(label, shown);
        else ShowBeginning(label, shown);
        ShowCaret(label);
    }

    /// <summary>Shows the whole text, in smaller letters if need be.</summary>
    void ShowBeginning(Label label, string shown)
    {
        first = 0;
        (label.Overflow, label.Width, label.Height, label.Text) = (TextOverflow.Shrink, (int)Room, label.Size, shown);
    }

    void ShowAroundCaret(Label label, string shown)
    {
        var font = TextBlock.FontOf(label.Style);
        first = Math.Clamp(first, 0, caret);
        while (first < caret && font.Width(shown[first..caret], label.Size) > Room) first = Math.Max(first + 1, caret - MostSeen(label));
        var end = Math.Min(shown.Length, first + MostSeen(label));
        while (end > first && font.Width(shown[first..end], label.Size) > Room) end--;
        (label.Overflow, label.Text) = (TextOverflow.Grow, shown[first..end]);
    }

    /// <summary>No more characters than this find room, so a long text needs no long measuring.</summary>
    int MostSeen(Label label) => Math.Max(1, (int)(Room / (label.Size * 0.15f)));

    void ShowCaret(Label label)
    {
        if (!HasFocus)
        {
            if (line is not null) line.Visible = false;
            if (marking is not null) marking.Visible = false;
            return;
        }
        line ??= AddBox(label, "caret", label.Color.WithAlpha(1), label.Depth + 1);
        marking ??= AddBox(label, "marking", Theme.Current.Accent.WithAlpha(0.4f), label.Depth - 1);
        var foot = PlaceOf(label, caret);
        line.Transform.LocalPosition = foot;
        (line.Width, line.Height, line.Visible) = (2, label.Size, blink < BlinkTime);
        var start = PlaceOf(label, Math.Max(From, first));
        marking.Transform.LocalPosition = start;
        (marking.Width, marking.Height, marking.Visible) = (Math.Max(1, (int)(PlaceOf(label, To).X - start.X)), label.Size, Selects);
    }

    Vector3 PlaceOf(Label label, int character)
    {
        if (value.Length == 0) return new Vector3(0, -label.Size * label.Pivot.Part.Y, 0);
        return new Vector3(label.CaretBefore(Math.Max(0, character - first)), 0);
    }

    static Sprite AddBox(Label label, string name, Color color, int depth)
    {
        var box = new Sprite { Name = "white", Color = color, Depth = depth, Pivot = Pivot.BottomLeft };
        label.Object.Add(new SceneObject(name) { Parts = { box } });
        return box;
    }

    int CaretAt(Vector2 pixel)
    {
        if (Label is not { } label || value.Length == 0) return 0;
        var x = label.Transform.PointToLocal(new Vector3(UiSpace.FromPixel(pixel), 0)).X;
        var best = first;
        for (var i = first; i <= Math.Min(value.Length, first + label.Text.Length); i++)
            if (MathF.Abs(PlaceOf(label, i).X - x) < MathF.Abs(PlaceOf(label, best).X - x)) best = i;
        return best;
    }

    internal override void Advance(float seconds)
    {
        if (!HasFocus || line is null) return;
        blink = (blink + seconds) % (2 * BlinkTime);
        line.Visible = blink < BlinkTime;
    }
}
