using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A side or corner of the screen with its panels. It changes sides for left-handed players.</summary>
public class HudCorner : Component
{
    bool isMirrored;
    Vector2 moved;                       // how far the player has moved the corner

    public required Anchor anchor;

    /// <summary>How much of the window its panels take, from that corner on.</summary>
    public required Vector2 taken;

    /// <summary>Nothing while none of them is shown.</summary>
    public Rect Area => IsShown ? AreaOf(taken) : default;

    bool IsShown
    {
        get
        {
            foreach (var part in Object.Children)
                if (part.ActiveSelf) return true;
            return false;
        }
    }

    public Rect AreaOf(Vector2 size)
    {
        var part = anchor.Side.Part;
        return new Rect((part.X - 0.5f) * UiSpace.Width - part.X * size.X + moved.X, (part.Y - 0.5f) * UiSpace.Height - part.Y * size.Y + moved.Y, size.X, size.Y);
    }

    /// <summary>Puts each corner where the player has moved it, and all others to their own sides.</summary>
    public static void Arrange(HudCorner[] corners)
    {
        foreach (var corner in corners)
        {
            corner.Mirror(false);
            corner.GoHome();
        }
        var placed = ControlsConfig.Read([.. corners.Select(static corner => corner.Object)]);
        foreach (var corner in corners.AsSpan(0, placed)) corner.Stay();
    }

    /// <summary>Keeps a corner that was moved at its place, also when the window changes.</summary>
    public void Stay()
    {
        var place = Transform.LocalPosition;
        var offset = new Vector2(place.X, place.Y) - (anchor.Side.Part - new Vector2(0.5f)) * new Vector2(UiSpace.Width, UiSpace.Height);
        moved += offset - anchor.Offset;
        anchor.Offset = offset;
    }

    public void GoHome()
    {
        anchor.Offset -= moved;
        moved = default;
        anchor.Apply();
    }

    public void Mirror(bool mirrored)
    {
        if (isMirrored == mirrored) return;
        isMirrored = mirrored;
        anchor.Side = anchor.Side.Mirrored;
        anchor.Offset *= new Vector2(-1, 1);
        moved *= new Vector2(-1, 1);
        foreach (var part in Object.Children)
        {
            part.Transform.LocalPosition *= new Vector3(-1, 1, 1);
            if (part.Get<Label>() is { } label) label.Pivot = label.Pivot.Mirrored;
            if (part.Get<Grid>() is not { } row) continue;
            row.Pivot = row.Pivot.Mirrored;                  // it grows away from the side
            row.Reposition();
        }
        anchor.Apply();
    }
}
