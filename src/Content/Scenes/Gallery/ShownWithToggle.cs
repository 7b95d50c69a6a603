using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>Shows a page while the toggle of its object is on.</summary>
public sealed class ShownWithToggle : Component
{
    public SceneObject? Page { get; init; }

    protected override void OnCreate() => Object.Get<Toggle>()?.Changed.Add(this, nameof(Follow));

    void Follow()
    {
        if (Page.IsAlive) Page.ActiveSelf = Object.Get<Toggle>() is { Value: true };
    }
}
