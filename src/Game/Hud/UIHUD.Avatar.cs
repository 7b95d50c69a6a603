using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

// Copies the local avatar into the picture, in every frame after all have moved.
partial class UIHUD
{
    Shown<int> shownFrags, shownPlace;

    protected override void OnLateUpdate()
    {
        if (!isVisible) return;
        chat.Object.ActiveSelf = Zolt.OH is not { hideChat: true };
        if (Zolt.BCS is not { ps: { } avatar } battle || !avatar.IsAlive) return;
        (hp.maxvalue, hp.value) = (avatar.maxHealth, Math.Max(0, avatar.health));
        hp.bar.Foreground?.Color = healthSign.Color = avatar.vitals.IsDying ? Theme.Current.Danger : Theme.Current.Go;
        hp.label?.Color = avatar.vitals.IsDying ? Theme.Current.Danger : Theme.Current.Text;
        ShowArmour(avatar);
        (stamina.maxvalue, stamina.value) = (avatar.maxStamina, avatar.stamina);
        if (!avatar.dead) respawnBanner.Object.ActiveSelf = false;               // a dead player's own view says what he waits for, or whom he watches
        crosshair.Object.ActiveSelf = avatar.canAim;
        ShowWeapon(avatar);
        ShowItem(avatar);
        var count = battle.gameMode == GameMode.cooperative ? avatar.kills : avatar.frags;
        if (shownFrags.Changes(count)) frags.Text = $"{count}";
        if (place.Running) ShowPlace(battle.gameTypeController?.RatingPlace() ?? battle.currentPlaceIndex);
        EndOffers();
        FadeWeapons();
    }

    void ShowPlace(int index)
    {
        if (shownPlace.Changes(index)) place.Text = $"#{index + 1}";
    }

    /// <summary>Shows the avatar's armour, or in a vehicle the health of the vehicle.</summary>
    void ShowArmour(PlayerScript avatar)
    {
        var (left, whole) = avatar.transportToDriveScript is { } vehicle ? (vehicle.health, vehicle.maxHealth) : (avatar.armor, avatar.maxArmor);
        (armor.maxvalue, armor.value) = (whole, Math.Max(0, left));
        armor.bar.Object.ActiveSelf = left > 0;
    }

    void ShowWeapon(PlayerScript avatar)
    {
        if (avatar.isStriking) return;                   // he strikes with the knife: the gun is back in his hand in a moment
        var weapon = Zolt.IS?.weaponParams.ElementAtOrDefault(avatar.currentWeapon);
        ammo.Object.ActiveSelf = avatar.canShoot && avatar.weaponGOScript is not null && weapon is { UsingBullets: > 0 };
        if (weapon is { UsingBullets: > 0 } && avatar.weaponGOScript is { } held) ammo.Show(weapon, held.clips, held.clipSize);
    }

    void ShowItem(PlayerScript avatar)
    {
        var entry = avatar.fastInventar[PlayerScript.ItemSlot];
        item.Object.ActiveSelf = avatar.canShoot && entry.Type is InventarType.items or InventarType.spec;
        item.Show(avatar.itemCnt(entry), avatar.nextItemUse(entry.Num) - Time.Now);
        if (entry.Type == InventarType.items) Zolt.GPS?.curentitem = Zolt.IS?.itemDesc.ElementAtOrDefault(entry.Num);
    }
}
