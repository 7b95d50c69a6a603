using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What an entry stands for, such as the page that it opens.</summary>
public class XrefItem : Component
{
    public SceneObject? index;
}
