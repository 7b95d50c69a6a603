using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The page of characters: what each is like, how far it is trained, and which one is played.</summary>
public sealed class CharMenu : CharRoomMenu
{
    public const string PageName = "char_menu";

    CharDescObj[] shown = [];

    public required CellList list;
    public required Label title, persArmorLabel, persPerkLabel, countLabel;
    public required NamedBar health;
    public required SceneObject clothes, applyButton, findButton;
    public required PriceButton buyButton, upgradeBtn;
    public required Grid buttons;

    /// <summary>The number of the character on the stage.</summary>
    int currentChar => shown.ElementAtOrDefault(Array.FindIndex(shown, one => SkinOf(one).Num == list.Chosen.Num))?.id ?? 0;

    static FastInventar SkinOf(CharDescObj character) => new(InventarType.skin, Zolt.GPS?.GetCurrentCharSkin(character.id) ?? -1);

    protected override void OnCreate() => list.Changed.Add(this, nameof(onItemSelect));

    protected override void OnEnable()
    {
        Zolt.SS?.require("Assets2");
        Fill();
        base.OnEnable();
    }

    void Fill()
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        shown = [.. catalogue.chars.OrderBy(one => one.order).Where(one => catalogue.GetCharSkinDesc(one.id, false) is { } skin && (!skin.hidden || profile.playerSkins[skin.id] > 0))];
        list.Fill(shown.Select(SkinOf), SkinOf(catalogue.chars[profile.playerChar]));
        Show(profile, catalogue);
    }

    void onItemSelect()
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        Show(profile, catalogue);
        ApplyDress();
    }

    protected override void ApplyDress()
    {
        if (Zolt.GPS is not { } profile) return;
        ApplyDress(profile.GetCurrentCharSkin(currentChar), profile.playerCharConfig[currentChar].clothes);
        if (Zolt.IS is { } catalogue) Show(profile, catalogue);
    }

    void Show(GameParamsScript profile, InventoryScript catalogue)
    {
        if (list.selected is null) return;
        var (character, skin) = (catalogue.chars[currentChar], catalogue.skins[list.Chosen.Num]);
        list.Mark(one => one == SkinOf(catalogue.chars[profile.playerChar]));
        title.Text = character.localizedName;
        persArmorLabel.Text = string.Format(Localize.ui_persarmorlocal[(int)character.setPerk], character.armor);
        persPerkLabel.Text = string.Format(Localize.ui_persperklocal[(int)character.setPerk], character.perkAmmount);
        ShowTraining(profile, character);
        var state = LookState.Of(profile, catalogue, list.Chosen);
        countLabel.Text = !state.IsOwned && skin.needCount > 1 ? $"{profile.playerSkins[skin.id]}/{skin.needCount}" : "";
        clothes.ActiveSelf = state.IsOwned;
        applyButton.ActiveSelf = state.IsOwned && profile.playerChar != character.id;
        findButton.ActiveSelf = state is { IsOwned: false, CanBuy: false } && CaseBox.Find(catalogue, list.Chosen, profile.HasForGood) != FastInventar.NONE;
        buyButton.Object.ActiveSelf = state.CanBuy;
        buyButton.value = state.Price;
        buttons.Reposition();
    }

    /// <summary>
    /// Shows how far the character is trained, which gives more health with each level. Only one that the player has can be trained.
    /// </summary>
    void ShowTraining(GameParamsScript profile, CharDescObj character)
    {
        var level = Math.Min(profile.charLevel[character.id], character.health.Length - 1);
        health.title.Text = $"{Localize.params_health}  -  {Localize.player_level}{level + 1}";
        health.Show($"{character.health[level]}", (float)character.health[level] / Zolt.IS!.chars.Max(one => one.health[^1]));
        var canRise = level + 1 < character.health.Length && level < profile.characterUpgradePrice1.Length && profile.HasForGood(list.Chosen);
        upgradeBtn.Object.ActiveSelf = canRise;
        if (canRise) upgradeBtn.value = profile.characterUpgradePrice1[level];
    }

    // ---- buttons ----

    public void onFindClick() => OpeningDialog.ShowDialog(list.Chosen);

    public void onBuyClick()
    {
        if (Zolt.GPS is not { } profile || !Purse.CanPay(profile, profile.skinPrice[list.Chosen.Num])) return;
        profile.BuySkin(currentChar, list.Chosen.Num);
        Zolt.SN?.PostSkinOnWall(list.Chosen.Num);
    }

    public void onApplyClick() => Zolt.GPS?.SetChar(currentChar);

    public void onUpgradeClick()
    {
        if (Button.IsSecondClick || Zolt.GPS is not { } profile || profile.charLevel[currentChar] is var level && level >= profile.characterUpgradePrice1.Length) return;
        if (Purse.CanPay(profile, profile.characterUpgradePrice1[level])) profile.CharUpgradeSend(currentChar);
    }

    public void onClothesClick() => TeskMenu.OpenTab<CustomCharMenu>(CustomCharMenu.PageName)?.SendSelectItemId(currentChar);
}
