using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows one picture for a button that works and another for one that is off.</summary>
public class UIToggleIcon : Component
{
    public required SceneObject enabledSprite, disabledSprite;

    protected override void OnStart()
    {
        var works = Object.Get<Button>() is { IsEnabled: true };
        (enabledSprite.ActiveSelf, disabledSprite.ActiveSelf) = (works, !works);
    }
}
