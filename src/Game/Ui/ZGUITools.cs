using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

public static class ZGUITools
{
    /// <summary>Switches all children off, and lets them go unless they are to be used again.</summary>
    public static void removeAllChildren(SceneObject container, bool destroy) => Layout.RemoveAllChildren(container, destroy);
}
