using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Marks that are set anew in every frame. They are made when there are more than ever before, and kept.</summary>
public sealed class MarkPool(Template template)
{
    readonly List<Sprite> marks = [];
    int used;

    public void Begin() => used = 0;

    /// <param name="angle">Degrees from the right, counter-clockwise.</param>
    public void Set(SceneObject parent, string sprite, Vector2 place, Color color, float angle = 0)
    {
        if (used == marks.Count) marks.Add(template.Spawn(parent: parent).Part<Sprite>());
        var mark = marks[used++];
        mark.Object.ActiveSelf = true;
        (mark.Name, mark.Color) = (sprite, color);
        mark.Transform.LocalPosition = new Vector3(place, 0);
        mark.Transform.LocalAngles = new Vector3(0, 0, angle);
    }

    public void End()
    {
        for (var i = used; i < marks.Count; i++) marks[i].Object.ActiveSelf = false;
    }
}
