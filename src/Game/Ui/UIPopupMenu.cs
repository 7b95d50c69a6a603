using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A menu for one thing; it closes when something else is clicked, or when that thing goes.</summary>
public class UIPopupMenu : Component
{
    /// <summary>What the menu is for.</summary>
    protected SceneObject? _owner;

    protected override void OnEnable()
    {
        Touch.AnyPress += OnGlobalPress;
        Touch.AnyClick += OnGlobalClick;
    }

    protected override void OnDisable()
    {
        Touch.AnyPress -= OnGlobalPress;
        Touch.AnyClick -= OnGlobalClick;
    }

    protected override void OnUpdate()
    {
        if (_owner is null || _owner.IsAlive && _owner.Active) return;
        _owner = null;
        Hide();
    }

    /// <summary>Another button than the left one means a click as soon as it is pressed.</summary>
    void OnGlobalPress(SceneObject? target, bool pressed)
    {
        if (pressed && Touch.Button != 0) OnGlobalClick(target);
    }

    void OnGlobalClick(SceneObject? target)
    {
        if (target?.GetAbove<UIPopupMenu>() != this) Hide();
    }

    public void Hide() => Object.ActiveSelf = false;
}
