using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Measures and clears what stands below an object. "Inactive" is the child's own flag: a list is laid out before its dialog is shown.</summary>
public static class Layout
{
    /// <summary>Bounds of all widgets here and below in the space of another transform, or in the object's own.</summary>
    public static Bounds BoundsOf(SceneObject content, Transform? space = null, bool inactiveToo = false) => throw new NotImplementedException();

    public static IEnumerable<SceneObject> ActiveChildren(SceneObject parent) => throw new NotImplementedException();

    /// <summary>One above the highest widget of a panel.</summary>
    public static int NextDepth(SceneObject panel) => throw new NotImplementedException();

    /// <summary>Deactivates all children at once and destroys them at the end of the frame.</summary>
    public static void RemoveAllChildren(SceneObject parent, bool destroy = true) => throw new NotImplementedException();

    internal static Bounds Between(Transform from, Transform to, Bounds bounds) => throw new NotImplementedException();
}
