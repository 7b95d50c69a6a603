using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>One line of a checklist.</summary>
public class UICheckItem : Component
{
    public Sprite? check, itemSprite;
    public Picture? item;
    public Label? label;
}
