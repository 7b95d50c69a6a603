using System.Numerics;

namespace Vantor.Engine.Ui;

public static class PivotExtensions
{
    extension(Pivot pivot)
    {
        /// <summary>0 left and bottom, 0.5 in the middle, 1 right and top.</summary>
        public Vector2 Part => new((int)pivot % 3 / 2f, 1 - (int)pivot / 3 / 2f);

        /// <summary>Left for right.</summary>
        public Pivot Mirrored => pivot + 2 - 2 * ((int)pivot % 3);
    }
}
