using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A small picture of the window in which the player moves a battle's panels. They are stored when the page closes.</summary>
public sealed class ControlsMenu : Component
{
    /// <summary>Stand-ins for the panels, with their names and in their order.</summary>
    public required HudCorner[] dragControls;

    static bool Lefthanded => Zolt.OH is { lefthanded: true };

    SceneObject[] Panels => [.. dragControls.Select(static control => control.Object)];

    protected override void OnEnable()
    {
        HudCorner.Arrange(dragControls);
        foreach (var control in dragControls) control.Mirror(Lefthanded);
    }

    protected override void OnDisable()
    {
        foreach (var control in dragControls)
        {
            control.Stay();
            control.Mirror(false);
        }
        ControlsConfig.Write(Panels);
    }

    /// <summary>Keeps every panel inside the picture while it is dragged.</summary>
    protected override void OnLateUpdate()
    {
        var half = new Vector3(UiSpace.Width, UiSpace.Height, 0) / 2;
        foreach (var panel in Panels)
        {
            var (place, bounds) = (panel.Transform.LocalPosition, Layout.BoundsOf(panel));
            var beyond = Vector3.Max(-half - bounds.Min - place, Vector3.Zero) + Vector3.Min(half - bounds.Max - place, Vector3.Zero);
            if (beyond != Vector3.Zero) panel.Transform.LocalPosition = place + beyond with { Z = 0 };
        }
    }

    /// <summary>Puts all panels back to where they stand for a player who has never moved them.</summary>
    public void SetDefaultPos()
    {
        ControlsConfig.Forget();
        foreach (var control in dragControls) control.GoHome();
    }
}
