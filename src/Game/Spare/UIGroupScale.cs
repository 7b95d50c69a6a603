using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Stays large while the pointer moves among the controls of one group.</summary>
public class UIGroupScale : ScaledControl
{
    bool misOver;

    /// <summary>Only what hangs below the object counts as its group, not its neighbours.</summary>
    public bool ownSubtreeOnly;

    protected override void OnUpdate()
    {
        if (misOver) OnHover(false);
    }

    protected override void OnHover(bool isOver)
    {
        if (!isOver && Touch.Under is { } under && IsOfGroup(under)) return;
        if (Enabled) Grow(isOver ? hover : Vector3.One);
        misOver = isOver;
    }

    bool IsOfGroup(SceneObject one) => one.IsPartOf(Object) || !ownSubtreeOnly && one.Parent == Object.Parent;
}
