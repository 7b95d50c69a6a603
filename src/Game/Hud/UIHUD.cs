using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

// The picture over a battle: it only holds what is seen and copies the local avatar into it.
public partial class UIHUD : Component
{
    public HUDBar? hp, armor, stamina, activityProgress;
    public HUDAmmo? ammo;
    public HUDTeams? teams;
    public HUDTimer? timer;
    public HUDBonus? bonus;
    public HUDKills? kills;
    public HUDCrosshair? crosshair;
    public HUDValue? respawnBanner;
    public HUDChat? chat;
    public SystemMessages? sm;
    public DamageSprite? damages;

    /// <summary>Shown while the player lives, while he is dead, and while he asks for the scores.</summary>
    public SceneObject? hudOff, score;
    public HUDDeadTab? deadTab;

    /// <summary>The bar of weapons.</summary>
    public SceneObject? weapons;

    /// <summary>How far an automatic pick-up has come, 0 to 1.</summary>
    public Sprite? fiilActivityPickUp;

    /// <summary>The scope.</summary>
    public Picture? aim;

    public bool isVisible { get => Object.ActiveSelf; set => Object.ActiveSelf = value; }

    /// <summary>The battle begins: shows the panel of its game type.</summary>
    public virtual void Init() { }

    /// <summary>The local avatar is there.</summary>
    public virtual void BeginGame() { }

    /// <summary>Shows the item in hand: that of the player's quick slots, or of what he found in this battle.</summary>
    public virtual void SetItemIcon(bool fromPlayer) { }

    public virtual void SetTeam(int team) { }

    /// <summary>Offers something for the next moment; who offers it says so in every frame.</summary>
    public virtual void ActivityMessage(string text, Color color, string item, bool showKey) { }

    /// <summary>Shows the bar of a longer deed for the next moment.</summary>
    public virtual void ActivityProgress() { }

    public virtual void ShowWeaponsSelect() { }
    public virtual void ChoseWeapon(int slot) { }
    public virtual void ApplyConfig() { }
    public virtual void SetLeftHandedMode(bool lefthanded) { }
}
