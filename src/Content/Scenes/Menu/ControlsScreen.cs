using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"controls_menu": the window of a battle, smaller, with its panels to drag.</summary>
static class ControlsScreen
{
    public const string Name = "controls_menu";

    const float Scale = 0.72f;
    const int Foot = 42, KillFeed = 80;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var shapes = new Atlas();               // the panels are only asked for their places
        SceneObject[] panels =
        [
            StandIn(MapCorner.Build(shapes), "ui_panel_map", KillFeed), StandIn(ChatLog.Build(), "ui_panel_chat"),
            StandIn(HealthCorner.Build(), "ui_panel_health"), StandIn(WeaponCorner.Build(shapes), "ui_panel_weapon"),
            StandIn(TaskCorner.Build(), "ui_panel_task"),
        ];
        var menu = new ControlsMenu { dragControls = [.. panels.Select(panel => panel.Part<HudCorner>())] };
        var window = Kit.At("window", 0, 0).Holding(Kit.Cover("ground", Theme.Sunk.WithAlpha(0.8f))).Holding(panels);
        window.Transform.LocalScale = new Vector3(Scale, Scale, 1);
        var hint = Kit.Text("hint", "ui_panels_hint", -360, 0, pivot: Pivot.Left, width: 460);
        var reset = Kit.Button("reset", "ui_panels_reset", 250, 0, 220, 42, click: new Callback(menu, nameof(ControlsMenu.SetDefaultPos)));
        return Page.Build(Name, window, Kit.At("foot", Pivot.Bottom, 0, Foot, hint, reset)).With(menu);
    }

    /// <summary>As large as the panel, at the same side of the window.</summary>
    /// <param name="below">what comes and goes there</param>
    static SceneObject StandIn(SceneObject panel, string title, int below = 0)
    {
        var corner = panel.Part<HudCorner>();
        var (side, offset) = (corner.anchor.Side, corner.anchor.Offset);
        var size = corner.taken + new Vector2(0, below) - new Vector2(HudScene.Clear);
        var middle = size * (new Vector2(0.5f) - side.Part) - offset;
        if (panel.Children[0].Get<Label>() is { } lines) (size, middle) = (new(lines.Width, lines.Height), new Vector2(lines.Width, lines.Height) / 2);
        var box = Kit.Box("box", middle.X, middle.Y, (int)size.X, (int)size.Y, Theme.Control).With(new HitBox());
        box.Parts.Add(Kit.Text("title", title, 0, 0, Theme.LargeText, width: (int)size.X - 2 * Theme.Space));
        var standIn = HudScene.Corner(panel.Name, side, offset.X, offset.Y, corner.taken, box);
        box.Add(new DragObject { Target = standIn });
        return standIn;
    }
}
