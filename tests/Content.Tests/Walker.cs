using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Tests;

/// <summary>A figure that follows a way corner by corner, in slow frames and at the pace of an avatar.</summary>
static class Walker
{
    const float Frame = 0.05f, Speed = 4, Gravity = 15, Arrived = 0.2f;

    /// <summary>Where it got stuck; none if it reached the last corner.</summary>
    public static Vector3? StuckOn(List<Vector3> corners)
    {
        var controller = new CharacterController { Radius = 0.4f, Height = 1.8f, Center = new Vector3(0, 0.93f, 0) };
        var figure = new SceneObject("figure") { Layer = Layers.Player, Parts = { controller } };
        figure.Transform.Position = corners[0];
        Scenes.Add(figure);
        var (next, falling, framesLeft) = (1, 0f, 0);
        for (var i = 1; i < corners.Count; i++) framesLeft += 10 + (int)(1.3f * Vector3.Distance(corners[i - 1], corners[i]) / Speed / Frame);
        while (next < corners.Count && framesLeft-- > 0)
        {
            var way = (corners[next] - figure.Transform.Position) with { Y = 0 };
            if (way.Length() < Arrived)
            {
                next++;
                continue;
            }
            falling = controller.Grounded ? Gravity * Frame : falling + Gravity * Frame;
            controller.Move(Vector3.Normalize(way) * Math.Min(Speed * Frame, way.Length()) - Vector3.UnitY * falling * Frame);
        }
        var end = figure.Transform.Position;
        figure.DestroyNow();
        return next == corners.Count ? null : end;
    }
}
