using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The dot in the corner of a button that leads to something new.</summary>
public static class NewMark
{
    /// <summary>The dot's object; a <see cref="WordTabRow"/> puts it beside the tab's word.</summary>
    public const string Name = "new";

    const int Side = 16, TabSide = 10;

    /// <param name="path">What the button leads to, such as "epicshop_menu".</param>
    public static void Add(SceneObject button, string path)
    {
        if (button.Get<Widget>() is { } face) Add(button, path, face.Width / 2f - 4, face.Height / 2f - 4, Side, face.Depth + 3);
    }

    public static void AddToTab(SceneObject tab, string path) => Add(tab, path, 0, 0, TabSide, 3);

    static void Add(SceneObject button, string path, float x, float y, int side, int depth)
    {
        var dot = Kit.Icon(Name, "circle", x, y, side, side, Theme.Current.Danger, depth);
        dot.ActiveSelf = false;
        button.Add(dot);
        button.Add(new HotMarker { marker = dot, patch = path });
    }
}
