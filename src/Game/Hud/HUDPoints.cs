using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Marks places of the screen that a game type writes down: pixels, and as z the distance from the camera.</summary>
public class HUDPoints : Component
{
    public readonly List<Vector3> list = [];
    public required MarkPool marks;

    protected override void OnLateUpdate()
    {
        marks.Begin();
        foreach (var point in list)
            if (point.Z > 0) marks.Set(Object, MapSprites.Fallen, UiSpace.FromPixel(new Vector2(point.X, point.Y)), Color.White);
        marks.End();
    }
}
