using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// The frame of a full page of the menu. It stands closed below the top bar until a tab or <see cref="TeskMenu.OpenTab(string)"/>
/// opens it by its name.
/// </summary>
public static class Page
{
    /// <summary>The strip at the top that belongs to the bar.</summary>
    public const int BarHeight = 46;

    /// <summary>The room between the bar and the foot of the lowest window, with a margin.</summary>
    public const int Height = UiSpace.ReferenceHeight - BarHeight - 2 * Margin;

    /// <summary>Between the window's sides and the panels.</summary>
    public const int Margin = 20;

    /// <summary>What a list's bar takes of its width. A list so much wider than its place has its rows in the middle of it.</summary>
    public const int ListBar = 16;

    const float Shade = 0.5f;
    const int BehindPanels = -10, Remote = -5000;

    /// <summary>Before the evening panorama.</summary>
    public static SceneObject Build(string name, params IEnumerable<SceneObject> parts) =>
        new(name) { ActiveSelf = false, Parts = { new MenuPage(), Backdrop.Build(Shade, BehindPanels), parts } };

    /// <summary>A panel at the left or right of the page; the place of what hangs on it counts from its middle.</summary>
    public static SceneObject Side(string name, Pivot side, int width, params IEnumerable<SceneObject> parts)
    {
        var way = side is Pivot.Left ? 1 : side is Pivot.Right ? -1 : 0;
        var box = Kit.Box("box", 0, 0, width, Height);
        box.Parts.Add(parts);
        return Kit.At(name, side, way * (width / 2 + Margin), -BarHeight / 2, box);
    }

    /// <summary>What stands on a stage has a warm light before it and a cool one behind it.</summary>
    static SceneObject Lamp(Vector3 place, Color color, float intensity) =>
        new("lamp") { Transform = { LocalPosition = place }, Parts = { new PointLight { Color = color, Range = 14, Intensity = intensity } } };

    /// <summary>
    /// The stage of a page, between panels of these widths: what its <see cref="StageRoom"/> or <see cref="WeaponsRoom"/> is given
    /// stands there and turns with a drag.
    /// </summary>
    public static SceneObject Stage(int left, int right, int bottom = 0)
    {
        var stand = new SceneObject("stand");
        var camera = new Camera { FieldOfView = 30, Clear = ClearMode.DepthOnly, Mask = Layers.Mask(Layers.MenuRoom) };
        var room = new SceneObject("room")
        {
            Transform = { LocalPosition = new Vector3(0, 0, Remote) },
            Parts = { stand, new SceneObject("eye") { Parts = { camera } }, Lamp(new(3, 4, -5), new Color(1, 0.96f, 0.9f), 0.8f), Lamp(new(-4, 3, 4), GameTheme.Armour, 1.5f) },
        };
        var turntable = new Turntable { target = stand };
        var stage = new StageRoom { table = turntable, camera = camera };
        var view = new SceneObject("view")
        {
            Parts =
            {
                new Stage { Camera = camera }, new Between { Left = left + Margin, Right = right + Margin, Top = BarHeight, Bottom = bottom },
                new HitBox(), turntable, stage, new WeaponsRoom { stage = stage },
            },
        };
        return new SceneObject("stage") { Parts = { new Panel { Depth = BehindPanels + 1 }, view, room } };
    }
}
