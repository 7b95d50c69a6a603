using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The dot in the corner of a button that leads to something new.</summary>
public static class NewMark
{
    const int Side = 16;

    /// <param name="path">What the button leads to, such as "epicshop_menu".</param>
    public static void Add(SceneObject button, string path)
    {
        if (button.Get<Widget>() is not { } face) return;
        var dot = Kit.Icon("new", "circle", face.Width / 2f - 4, face.Height / 2f - 4, Side, Side, Theme.Current.Danger, face.Depth + 3);
        dot.ActiveSelf = false;
        button.Add(dot);
        button.Add(new HotMarker { marker = dot, patch = path });
    }
}
