using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

// The picture over a battle: it only holds what is seen; the local avatar is copied into it in a file of its own.
public partial class UIHUD : Component
{
    const float PromptTime = 0.3f, WeaponsTime = 5, TeamTime = 4, FadeTime = 0.25f;

    float activityMessageTime, activityProgressTime, _hideWeapon;
    Shown<(string Text, string Item, Color Color)> prompt;
    Shown<int> told;

    // ---- the own state ----

    public required HUDBar hp, armor, stamina;

    /// <summary>The cross beside the health bar; it has the bar's colour.</summary>
    public required Sprite healthSign;

    public required HUDAmmo ammo;
    public required HUDItem item;

    /// <summary>The weapons that the player can take; it fades while he takes none.</summary>
    public required FastWeaponPanel weapons;
    public required Panel _weaponsPanel;

    // ---- the battle's ----

    /// <summary>What only one game type counts; its controller writes into the panel of the present one.</summary>
    public required HUDGunGame gunGameStats;
    public required HudStars dominatingStats;
    public required HUDSurvival survivalStats;
    public required HUDStatus BattleRoyele, mission0Stats;
    public HUDStatus? curstat;

    /// <summary>Counts down to the next wave.</summary>
    public required HUDTimer SurvTimer;
    public required HUDPoints points;

    public required HUDTimer timer;
    public required HUDTasks tasks;
    public required HUDTeams teams;

    /// <summary>
    /// The player's kills, and his place where everybody fights for himself. A game type that counts neither shows no cells for them.
    /// </summary>
    public required Label frags, place;
    public required HUDKills kills;
    public required HUDBonus bonus;
    public required SystemMessages sm;
    public required HUDChat chat;

    public required MiniMap miniMapScript;

    /// <summary>The whole world, in a battle royale while M is held.</summary>
    public required ExpandedMap expandedMap;

    /// <summary>Where one lands in a battle royale.</summary>
    public required DisembarkationScript disembarkationScript;

    // ---- around the figure ----

    public required DamageSprite damages;
    public required HUDCrosshair crosshair;

    // ---- what is offered ----

    public required HUDBar activityProgress;
    public required Label activityMessage;

    /// <summary>The key that takes it.</summary>
    public required SceneObject activityKey;

    /// <summary>How far an automatic pick-up has come, 0 to 1.</summary>
    public required Sprite fiilActivityPickUp;

    // ---- layers ----

    /// <summary>What changes sides for left-handed players.</summary>
    public required HudCorner[] sided;

    /// <summary>Everything that is seen. The HUD itself stays on, with the sticks that keys and mouse move.</summary>
    public required SceneObject picture;

    /// <summary>Shown while the player lives, while he is dead, and while he asks for the scores.</summary>
    public required SceneObject hudOff, score;
    public required HUDDeadTab deadTab;
    public required HUDValue respawnBanner;

    public bool isVisible { get => picture.ActiveSelf; set => picture.ActiveSelf = value; }

    /// <summary>The battle begins: shows the panel of its game type.</summary>
    public virtual void Init(BattleControllerScript battle)
    {
        timer.Object.ActiveSelf = false;
        SurvTimer.Object.ActiveSelf = false;
        _weaponsPanel.Alpha = 0;
        curstat?.Object.ActiveSelf = false;
        curstat = battle.rules.Panel(this);
        curstat?.Object.ActiveSelf = true;
    }

    /// <summary>The local avatar is there, or his player only watches.</summary>
    public virtual void BeginGame(BattleControllerScript battle)
    {
        var plays = battle.ps is not null;
        hudOff.ActiveSelf = plays;
        miniMapScript.Object.ActiveSelf = plays;
        var hasTeams = battle.gameMode == GameMode.teams;
        teams.Object.ActiveSelf = hasTeams;
        if (hasTeams) teams.UpdateTeam(battle.ps?.team ?? -1);
        var hasOwnCells = curstat == BattleRoyele;                    // the panel of a battle royale shows the kills; the player's place comes beside it once he has fallen
        frags.Object.Parent?.ActiveSelf = plays && battle.gameMode != GameMode.cooperative && !hasOwnCells;
        frags.Object.Parent?.Transform.LocalPosition = new(hasTeams ? -2 * teams.distance : -teams.distance, 0, 0);
        place.Object.Parent?.ActiveSelf = plays && battle.gameMode == GameMode.shooter && !hasOwnCells && curstat != gunGameStats;     // the panel of a gun race tells the place
        place.Object.Parent?.Transform.LocalPosition = new(hasOwnCells ? 2.85f * teams.distance : teams.distance, 0, 0);
    }

    public virtual void SetTeam(int team, BattleControllerScript battle)
    {
        if (battle.gameMode != GameMode.teams) return;
        teams.UpdateTeam(team);
        // Friends are seen in their side's colour, which may be that of danger.
        if (told.Changes(team) && team >= 0) sm.ShowMessage($"{Localize.your_team_is} {Localize.T($"team_color[{team}]")}", battle.teamColor[1], TeamTime);
    }

    /// <summary>Shows the item in hand: that of the player's quick slots, or of what he found in this battle.</summary>
    public virtual void SetItemIcon(bool fromPlayer)
    {
        var avatar = Zolt.BCS?.ps;
        var slots = fromPlayer ? avatar?.fastInventar : Zolt.GPS?.fastInventar;
        var entry = slots?[PlayerScript.ItemSlot] ?? FastInventar.NONE;
        var isItem = entry.Type is InventarType.items or InventarType.spec;
        item.itemIco.Texture = isItem && avatar?.itemCnt(entry) > 0 ? Zolt.RM.getTextureByFI(entry) : null;
    }

    // ---- offers; whoever makes one repeats it in every frame ----

    /// <summary>Offers something for the next moment.</summary>
    /// <param name="done">How much has passed, from 0 to 1, of the time after which he has it without a key.</param>
    public virtual void ActivityMessage(string text, Color color, string item, bool showKey, float done = 0)
    {
        activityMessageTime = Time.Now + PromptTime;
        activityMessage.Object.Parent?.ActiveSelf = true;
        activityKey.ActiveSelf = showKey;
        fiilActivityPickUp.Fill = done;
        if (prompt.Changes((text, item, color))) activityMessage.Text = $"{text} [{GameUtils.HexColor(color)}]{item}[-]";
    }

    /// <summary>Shows the bar of a longer deed for the next moment.</summary>
    /// <param name="format">What its number means, which stands in it as {0}.</param>
    public virtual void ActivityProgress(string format = "")
    {
        activityProgress.format = format;
        activityProgressTime = Time.Now + PromptTime;
        activityProgress.Object.ActiveSelf = true;
    }

    void EndOffers()
    {
        if (Time.Now > activityMessageTime) activityMessage.Object.Parent?.ActiveSelf = false;
        if (Time.Now > activityProgressTime) activityProgress.Object.ActiveSelf = false;
    }

    // ---- the bar of weapons ----

    public virtual void ShowWeaponsSelect(PlayerScript avatar) => ChoseWeapon(avatar.slots.SlotHolding(avatar.currentWeapon));

    public virtual void ChoseWeapon(int slot)
    {
        _hideWeapon = Time.Now + WeaponsTime;
        weapons.CurrentSlot(slot);
    }

    void FadeWeapons() => _weaponsPanel.Alpha = Math.Clamp((_hideWeapon - Time.Now) / FadeTime, 0, 1);

    // ---- the player's options ----

    /// <summary>Map and kill feed stand at the left, health and chat at the right.</summary>
    public virtual void SetLeftHandedMode(bool lefthanded)
    {
        HudCorner.Arrange(sided);
        foreach (var corner in sided) corner.Mirror(lefthanded);
    }
}
