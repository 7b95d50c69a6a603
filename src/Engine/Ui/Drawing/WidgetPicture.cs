using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>The quads of a widget and what they were made for.</summary>
sealed class WidgetPicture
{
    readonly Quads quads = new();
    SceneObject? panel;
    long moved = -1;
    int generation, changedAt;
    Vector2 basis, paint;
    Matrix3x2 place;

    public bool Stale { get; set; } = true;

    /// <summary>The quads in pixels of the panel, made anew if the widget, its place in the panel or the scale has changed.</summary>
    public Quads Of(Widget widget, SceneObject? panel, Vector2 panelScale)
    {
        var now = LastMove(panel, widget.Transform);
        var elsewhere = now != moved || panel != this.panel;
        var resting = changedAt != 0 && Time.Frame - changedAt > Layer.FramesAtRest;
        if (!Stale && !elsewhere && basis == panelScale && generation == Stamps.Generation && !resting) return quads;

        if (elsewhere) place = PlaceIn(panel, widget.Transform);
        var pixels = Matrix3x2.CreateTranslation(widget.Nudge) * place * Matrix3x2.CreateScale(panelScale);
        var scale = Brush.ScaleOf(pixels);
        // While it grows or shrinks, what was painted is stretched; when it rests it is painted for the new size.
        // What turns into sight is painted as it will be seen from the front.
        var turning = moved < 0 && MathF.Abs(scale.X - scale.Y) > 0.01f * MathF.Max(scale.X, scale.Y);
        if (turning) (paint, changedAt) = (new Vector2(MathF.Max(scale.X, scale.Y)), Math.Max(1, (int)Time.Frame));
        else if (moved < 0 || resting || basis != panelScale) (paint, changedAt) = (scale, 0);
        else if (Vector2.DistanceSquared(scale, paint) > 1e-6f) changedAt = Math.Max(1, (int)Time.Frame);
        else changedAt = 0;

        (Stale, moved, this.panel, basis, generation) = (false, now, panel, panelScale, Stamps.Generation);
        quads.Clear();
        widget.Draw(new Brush(quads, pixels, changedAt == 0 ? null : paint));
        return quads;
    }

    /// <summary>When the widget was last moved, or anything between it and its panel.</summary>
    static long LastMove(SceneObject? panel, Transform transform)
    {
        var last = 0L;
        for (var at = transform; at is not null && at.Object != panel; at = at.Parent) last = Math.Max(last, at.LastMove);
        return last;
    }

    static Matrix3x2 PlaceIn(SceneObject? panel, Transform transform)
    {
        var place = Matrix3x2.Identity;
        for (var at = transform; at is not null && at.Object != panel; at = at.Parent)
            place *= Flat(at.LocalPosition, at.LocalRotation, at.LocalScale);
        return place;
    }

    static Matrix3x2 Flat(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        if (rotation == Quaternion.Identity) return new Matrix3x2(scale.X, 0, 0, scale.Y, position.X, position.Y);
        var turned = Matrix4x4.CreateFromQuaternion(rotation);
        return new Matrix3x2(turned.M11 * scale.X, turned.M12 * scale.X, turned.M21 * scale.Y, turned.M22 * scale.Y, position.X, position.Y);
    }
}
