using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A page of the menu: while it is shown, its own camera films what is behind it, and no other.</summary>
public sealed class MenuPage : Component
{
    /// <summary>Films what is behind the page; none where the page covers the window.</summary>
    public Camera? camera;

    protected override void OnEnable()
    {
        if (TeskMenu.instance is MainMenu menu) menu.roomCamera = camera;
    }
}
