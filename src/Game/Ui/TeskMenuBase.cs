using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A full-screen menu: opening one closes the one before.</summary>
public abstract class TeskMenuBase : Component
{
    protected override void OnEnable() => TeskUI.currentMenu = Object;
    protected override void OnDisable() => TeskUI.CloseMenu(Object);
}
