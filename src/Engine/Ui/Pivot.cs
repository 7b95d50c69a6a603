using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Nine points of a rectangle.</summary>
public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

public static class PivotExtensions
{
    extension(Pivot pivot)
    {
        /// <summary>0 left and bottom, 0.5 in the middle, 1 right and top.</summary>
        public Vector2 Part => new((int)pivot % 3 / 2f, 1 - (int)pivot / 3 / 2f);
    }
}
