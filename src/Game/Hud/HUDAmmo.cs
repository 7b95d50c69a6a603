using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The weapon in hand: the shots in its magazine, and those beside it.</summary>
public class HUDAmmo : Component
{
    Shown<(int Weapon, int Shots, int Reserve)> shown;

    public required Label label, labeltotal;

    /// <summary>The weapon's shape.</summary>
    public required Sprite sprite;

    /// <summary>Counts shots and not rounds: a shotgun fires several at once.</summary>
    public void Show(WeaponParamsObj weapon, float clips, int bullets)
    {
        var shots = clips > 0 ? (int)(clips / weapon.UsingBullets) : 0;
        var reserve = bullets >= 1 ? bullets / weapon.UsingBullets : 0;
        if (!shown.Changes((weapon.id, shots, reserve))) return;
        label.Text = $"{shots}";
        label.Color = shots == 0 ? Theme.Current.Danger : Theme.Current.Text;
        labeltotal.Text = $"/ {reserve}";
        sprite.Name = weapon.hudicon?.name;
    }
}
