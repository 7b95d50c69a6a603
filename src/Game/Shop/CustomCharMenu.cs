using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Skins and clothes of one character: what is chosen is tried on at once, and worn when the player says so.</summary>
public sealed class CustomCharMenu : CharRoomMenu
{
    public const string PageName = "customizechar_menu";

    const int Skins = 0, Nothing = -1;
    const float SeenFromBehind = 180, Turn = 45;

    int currentChar, playerSkin;
    int[] tempClothes = [];

    public required CellList list;
    public required Grid grid;

    /// <summary>Skins, then a tab for each of <see cref="InventoryDressDesc.drawItemsOrder"/>.</summary>
    public required Toggle[] filters;
    public required Label heading, title, rareLabel, infoprice;
    public required InfoArmor _infoArmor;
    public required SceneObject onlyLooks, apply, findCase;
    public required PriceButton price;
    public required Grid buttons;

    int clothesTypeNum => Math.Max(Skins, Array.FindIndex(filters, filter => filter.Value));

    protected override void OnCreate()
    {
        foreach (var filter in filters) filter.Changed.Add(this, nameof(onFilter));
        list.Changed.Add(this, nameof(onItemSelect));
    }

    protected override void OnEnable()
    {
        Zolt.SS?.require("Assets2");
        SendSelectItemId(Zolt.GPS?.playerChar ?? 0);
        base.OnEnable();
    }

    public void SendSelectItemId(int id)
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        currentChar = id;
        PutOnOwn(profile);
        foreach (var (tab, filter) in filters.Index())
            filter.Object.ActiveSelf = tab == Skins || catalogue.chars[id].dress.Any(piece => piece.group == InventoryDressDesc.drawItemsOrder[tab - 1]);
        grid.Reposition();
        if (filters[Skins].Value) Fill(profile, catalogue);
        else filters[Skins].Value = true;
    }

    void PutOnOwn(GameParamsScript profile)
    {
        tempClothes = [.. profile.playerCharConfig[currentChar].clothes];
        playerSkin = profile.GetCurrentCharSkin(currentChar);
    }

    void onFilter()
    {
        if (Toggle.Current is not { Value: true } || Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        LookAt(clothesTypeNum == Skins ? null : InventoryDressDesc.drawItemsOrder[clothesTypeNum - 1]);
        Fill(profile, catalogue);
    }

    /// <summary>The camera goes to where such a piece is worn.</summary>
    void LookAt(DressGroup? group)
    {
        stage.table.yaw = StageRoom.Facing + (group == DressGroup.spine ? SeenFromBehind : 0);
        switch (group)
        {
            case null: stage.LookAtWhole(atOnce: false); break;
            case DressGroup.head or DressGroup.nimb: stage.LookAt(0.8f, 0.55f); break;
            case DressGroup.foot: stage.LookAt(0.2f, 0.5f); break;
            default: stage.LookAt(0.55f, 0.7f); break;
        }
    }

    /// <summary>Turns figure and camera back, so that the page opens as it did at first.</summary>
    protected override void OnDisable()
    {
        stage.LookAtWhole(atOnce: true);
        stage.table.Set(StageRoom.Facing);
    }

    // ---- the list ----

    void Fill(GameParamsScript profile, InventoryScript catalogue)
    {
        var tab = clothesTypeNum;
        heading.Text = Localize.T($"ClothesType[{tab}]");
        list.Fill(tab == Skins ? SkinsToShow(profile, catalogue) : ClothesToShow(profile, catalogue, InventoryDressDesc.drawItemsOrder[tab - 1]), Worn(profile));
        Show(profile, catalogue);
    }

    /// <summary>The character's skins that are offered here: some resemble somebody, and are offered only in some countries.</summary>
    IEnumerable<FastInventar> SkinsToShow(GameParamsScript profile, InventoryScript catalogue) => catalogue.chars[currentChar].skins
        .Where(skin => profile.playerSkins[skin.id] > 0 || !skin.hidden && (int)skin.copy <= profile.minCopyright)
        .Select(skin => new FastInventar(InventarType.skin, skin.id));

    IEnumerable<FastInventar> ClothesToShow(GameParamsScript profile, InventoryScript catalogue, DressGroup group) => catalogue.chars[currentChar].dress
        .Where(piece => piece.group == group && (profile.playerIsClothes[piece.id] > 0 || !piece.hidden && (int)piece.copy <= profile.minCopyright))
        .OrderBy(piece => piece.order)
        .Select(piece => new FastInventar(InventarType.dress, piece.id))
        .Prepend(new FastInventar(InventarType.dress, Nothing));

    /// <summary>What the character really wears in the place whose list is shown.</summary>
    FastInventar Worn(GameParamsScript profile) => clothesTypeNum == Skins
        ? new(InventarType.skin, profile.GetCurrentCharSkin(currentChar))
        : new(InventarType.dress, Math.Max(Nothing, profile.playerCharConfig[currentChar].clothes[clothesTypeNum - 1]));

    // ---- the chosen one ----

    void onItemSelect()
    {
        if (Zolt.GPS is null || Zolt.IS is null) return;
        if (clothesTypeNum == Skins) playerSkin = list.Chosen.Num;
        else tempClothes[clothesTypeNum - 1] = list.Chosen.Num;
        ApplyDress();
    }

    protected override void ApplyDress()
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        ApplyDress(playerSkin, tempClothes);
        Show(profile, catalogue);
    }

    void Show(GameParamsScript profile, InventoryScript catalogue)
    {
        if (list.selected is null) return;
        var (entry, worn) = (list.Chosen, Worn(profile));
        list.Mark(one => one == worn);
        var (state, rarity) = (LookState.Of(profile, catalogue, entry), catalogue.RarityOf(entry));
        title.Text = entry.Num < 0 ? Localize.is_no_item : catalogue.NameOf(entry);
        (rareLabel.Text, rareLabel.Color) = (entry.Num < 0 ? "" : Localize.ui_rarelabel[(int)rarity], catalogue.getRareColor(rarity));
        var armour = entry.Type == InventarType.dress ? catalogue.dressItems.ElementAtOrDefault(entry.Num) as ArmorDescObj : null;
        _infoArmor.Show(catalogue, armour, clothesTypeNum);
        onlyLooks.ActiveSelf = armour is null && entry.Num >= 0;
        infoprice.Text = state.IsLocked ? Localize.Format("ui_needlvlforgun", catalogue.dressItems[entry.Num].needLevel, Purse.Text(state.Price)) : "";
        apply.ActiveSelf = state.IsOwned && entry != worn;
        findCase.ActiveSelf = state is { IsOwned: false, CanBuy: false } && CaseBox.Find(catalogue, entry, profile.HasForGood) != FastInventar.NONE;
        price.Object.ActiveSelf = state.CanBuy;
        price.value = state.Price;
        buttons.Reposition();
    }

    // ---- buttons ----

    public void CharLeft() => stage.table.yaw += Turn;
    public void CharRight() => stage.table.yaw -= Turn;

    public void onFindClick() => OpeningDialog.ShowDialog(list.Chosen);

    public void onBuyClick()
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue || !Purse.CanPay(profile, LookState.Of(profile, catalogue, list.Chosen).Price)) return;
        var number = list.Chosen.Num;
        if (clothesTypeNum == Skins)
        {
            profile.BuySkin(currentChar, number);
            Zolt.SN?.PostSkinOnWall(number);
            return;
        }
        profile.BuyClothes(number, catalogue.Object, nameof(InventoryScript.BuyClothesDone));
        Zolt.SN?.PostClothesOnWall(number);
    }

    public void onApplyClick()
    {
        if (Zolt.GPS is not { } profile) return;
        if (clothesTypeNum == Skins) profile.SetSkin(currentChar, list.Chosen.Num);
        else profile.SetClothes(currentChar, DataUtils.Join(OwnedOnly(profile), ';'));
    }

    /// <summary>What is only tried on in other places stays in the shop.</summary>
    int[] OwnedOnly(GameParamsScript profile) => [.. tempClothes.Zip(profile.playerCharConfig[currentChar].clothes,
        (tried, worn) => tried < 0 || profile.playerIsClothes[tried] > 0 ? tried : worn)];
}
