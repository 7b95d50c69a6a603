using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Brings an entry of a list into view when it is clicked.</summary>
public class UiClickToMove : Component
{
    const float Strength = 6;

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
        if (panel is not { Clips: true } list) return;
        var target = -list.Transform.PointToLocal(tr.Transform.Position);
        var here = list.Transform.LocalPosition;
        if (sv is { Horizontal: false }) target.X = here.X;
        if (sv is { Vertical: false }) target.Y = here.Y;
        Spring.Begin(list.Object, target, Strength);
    }
}
