using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// The parts of every screen, ready in the theme's look: each call gives a tree to hang into another. Places are those of the
/// pivot, which is the centre unless told otherwise.
/// </summary>
public static partial class Kit
{
    static Theme Theme => Theme.Current;

    /// <summary>An object at a place, for <c>Parts = { … }</c>.</summary>
    public static SceneObject At(string name, float x, float y) => new(name) { Transform = { LocalPosition = new Vector3(x, y, 0) } };

    /// <summary>Holds its parts at a side or corner of the window, whatever the window's size.</summary>
    public static SceneObject At(string name, Pivot side, float x, float y, params IEnumerable<SceneObject> parts) =>
        new(name) { Parts = { new Anchor { Side = side, Offset = new Vector2(x, y) }, parts } };

    /// <summary>A colour over the whole window, or as a strip of some height along its top or bottom.</summary>
    public static SceneObject Cover(string name, Color color, Pivot side = Pivot.Center, int height = 0, int depth = 0) =>
        new SceneObject(name).With(
            new Sprite { Name = "white", Height = height, Pivot = side, Color = color, Depth = depth },
            new Anchor { Side = side, FillsWidth = true, FillsHeight = height == 0 });

    /// <summary>Adds components and gives the object back: <c>Kit.At("face", 0, 0).With(new Picture())</c>.</summary>
    public static SceneObject With(this SceneObject sceneObject, params ReadOnlySpan<Component> components)
    {
        foreach (var component in components) sceneObject.Add(component);
        return sceneObject;
    }

    /// <summary>Hangs parts below an object and gives it back.</summary>
    public static SceneObject Holding(this SceneObject sceneObject, params ReadOnlySpan<SceneObject> parts)
    {
        foreach (var part in parts) sceneObject.Add(part);
        return sceneObject;
    }

    /// <summary>A rounded panel, to lay other things on.</summary>
    public static SceneObject Box(string name, float x, float y, int width, int height, Color? color = null,
        Pivot pivot = Pivot.Center, int depth = 0, string sprite = "box") =>
        At(name, x, y).With(new Sprite
        {
            Name = sprite, Width = width, Height = height, Pivot = pivot, Depth = depth, Color = color ?? Theme.Panel,
        });

    /// <summary>A panel with a heading at its top left.</summary>
    public static SceneObject TitledBox(string name, string title, float x, float y, int width, int height, int depth = 0)
    {
        var box = Box(name, x, y, width, height, depth: depth);
        box.Add(Text("title", title, -width / 2f + 2 * Theme.Space, height / 2f - 3 * Theme.Space, Theme.LargeText,
            pivot: Pivot.Left, width: width - 4 * Theme.Space, depth: depth + 1));
        return box;
    }

    /// <summary>With a width the text becomes smaller until it fits; without one the label is as wide as its text.</summary>
    public static SceneObject Text(string name, string text, float x, float y, int size = 0, Color? color = null,
        Pivot pivot = Pivot.Center, int width = 0, int depth = 5)
    {
        if (size == 0) size = Theme.NormalText;
        return At(name, x, y).With(new Label
        {
            Text = text, Size = size, Color = color ?? Theme.Text, Pivot = pivot, Depth = depth,
            Width = width, Height = size, Overflow = width > 0 ? TextOverflow.Shrink : TextOverflow.Grow,
        });
    }

    /// <summary>A text that can be read before any picture.</summary>
    public static SceneObject Outlined(this SceneObject text)
    {
        text.Part<Label>().Effect = TextEffect.Outline;
        return text;
    }

    /// <summary>Several lines, broken at a width.</summary>
    public static SceneObject Paragraph(string name, string text, float x, float y, int width, int size = 0, Color? color = null,
        Pivot pivot = Pivot.TopLeft, int depth = 5) =>
        At(name, x, y).With(new Label
        {
            Text = text, Size = size == 0 ? Theme.SmallText : size, Color = color ?? Theme.QuietText, Pivot = pivot, Depth = depth,
            Width = width, Overflow = TextOverflow.GrowDown, Spacing = new Vector2(0, 4),
        });

    public static SceneObject Icon(string name, string sprite, float x, float y, int width, int height, Color? color = null, int depth = 5) =>
        At(name, x, y).With(new Sprite
        {
            Name = sprite, Width = width, Height = height, Depth = depth, Color = color ?? Color.White, KeepsAspect = true,
        });
}
