using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The ladder of weapons: the present one, the next, and the place among all.</summary>
public class HUDGunGame : HUDStatus
{
    const float BetweenLooks = 0.5f;

    (int Place, int Players) shown;

    public required Label tabLabel, levelLabel;
    public required Sprite nowWeapon, nextWeapon;

    /// <summary>One of the two victims that the next weapon takes.</summary>
    public required Sprite killsprite;

    public void Refresh(int killcnt, int level, IReadOnlyList<FastInventar> wlist)
    {
        nowWeapon.Name = ShapeOf(wlist[Math.Clamp(level, 0, wlist.Count - 1)]);
        nextWeapon.Name = ShapeOf(wlist[Math.Clamp(level + 1, 0, wlist.Count - 1)]);
        killsprite.Object.ActiveSelf = killcnt % 2 == 1;
        levelLabel.Text = Localize.Format("ui_gungamelevel", level + 1, wlist.Count);
    }

    static string? ShapeOf(FastInventar weapon) => Zolt.IS?.weaponParams.ElementAtOrDefault(weapon.Num)?.hudicon?.name;

    protected override void OnStart() => Call(nameof(UpdateHalfSec), 1, BetweenLooks);

    void UpdateHalfSec()
    {
        if (Zolt.BCS is not { } battle || shown == (battle.currentPlaceIndex + 1, battle.playersInfo.Length)) return;
        shown = (battle.currentPlaceIndex + 1, battle.playersInfo.Length);
        tabLabel.Text = Localize.Format("ui_gungametab", shown.Place, shown.Players);
    }
}
