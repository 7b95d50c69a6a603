using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The controls of the immediate GUI, laid over a widget.</summary>
public sealed class OverlayExample : Component
{
    const float LineHeight = 22;

    readonly List<string> lines = [.. Enumerable.Range(1, 40).Select(line => $"Line {line} of the log")];
    Vector2 scrolled = new(0, float.MaxValue);
    bool collapse = true;

    public Widget? Place { get; init; }

    protected override void OnGui()
    {
        if (Place is null || ModalPanel.currentDialog is not null || Input.Asked is not null) return;
        Gui.Scale = UiSpace.PixelsPerUnit;
        var part = Place.WindowPart;
        float left = part.X * UiSpace.Width + 16, top = (1 - part.Top) * UiSpace.Height + 52, width = Place.Width - 32;
        Gui.Box(new Rect(left, top, width, 280));
        var content = new Rect(0, 0, width - 30, lines.Count * LineHeight);
        scrolled = Gui.BeginScroll(new Rect(left + 8, top + 8, width - 16, 264), scrolled, content);
        for (var i = 0; i < lines.Count; i++)
        {
            Gui.Color = i % 9 == 5 ? Theme.Current.Accent : Color.White;
            Gui.Label(new Rect(0, i * LineHeight, width - 30, LineHeight), lines[i]);
        }
        Gui.Color = Color.White;
        Gui.EndScroll();
        if (Gui.Button(new Rect(left, top + 292, 90, 36), ">>")) lines.Add("> pressed");
        collapse = Gui.Toggle(new Rect(left + 104, top + 292, 150, 36), collapse, "Collapse");
        Gui.Enabled = false;
        Gui.Button(new Rect(left, top + 340, 90, 36), "Off");
    }
}
