using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The weapon in hand: the shots in its magazine, and how many fit. What lies beside it never ends and isn't counted.</summary>
public class HUDAmmo : Component
{
    Shown<(int Weapon, int Shots, int Most)> shown;

    public required Label label, labeltotal;

    /// <summary>The weapon's shape.</summary>
    public required Sprite sprite;

    /// <summary>Counts shots and not rounds: a shotgun fires several at once.</summary>
    public void Show(WeaponParamsObj weapon, float clips, int clipSize)
    {
        var shots = clips > 0 ? (int)(clips / weapon.UsingBullets) : 0;
        var most = clipSize / weapon.UsingBullets;
        if (!shown.Changes((weapon.id, shots, most))) return;
        label.Text = $"{shots}";
        label.Color = shots == 0 ? Theme.Current.Danger : Theme.Current.Text;
        labeltotal.Text = $"/ {most}";
        sprite.Name = weapon.hudicon?.name;
    }
}
