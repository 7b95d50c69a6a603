using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Brings an entry of a list into view when it is clicked.</summary>
public class UiClickToMove : Component
{
    const float Strength = 6;

    /// <summary>What the button shows.</summary>
    public Picture? tex;

    public ScrollView? sv;
    public Panel? panel;
    public required SceneObject tr;

    void OnClick()
    {
        if (Object.GetAbove<CenterOnChild>() is { } centre)
        {
            if (centre.Enabled) centre.CenterOn(tr);
            return;
        }
        if (panel is { Clips: true } list) Move(list, sv, tr);
    }

    public static void Move(Panel list, ScrollView? sv, SceneObject tr)
    {
        var way = new Vector3(list.ClipArea.Center, 0) - list.Transform.PointToLocal(tr.Transform.Position);
        if (sv is { Horizontal: false }) way.X = 0;
        if (sv is { Vertical: false }) way.Y = 0;
        Spring.Begin(list.Object, list.Transform.LocalPosition + way with { Z = 0 }, Strength);
        sv?.RestrictWithinBounds(atOnce: false);             // not beyond the ends
    }
}
