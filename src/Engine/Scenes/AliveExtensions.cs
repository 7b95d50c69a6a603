using System.Diagnostics.CodeAnalysis;

namespace Vantor.Engine;

public static class AliveExtensions
{
    extension([NotNullWhen(true)] SceneObject? o)
    {
        /// <summary>False for null, and for an object that was destroyed.</summary>
        public bool IsAlive => o is { destroyed: false };
    }

    extension([NotNullWhen(true)] Component? c)
    {
        public bool IsAlive => c is { destroyed: false };
    }
}
