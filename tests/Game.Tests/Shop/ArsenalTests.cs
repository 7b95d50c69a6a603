using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

public sealed class ArsenalTests : IDisposable
{
    const int Pistol = 0, SubmachineGun = 4, Carbine = 8, TrainingRifle = 9, Ranger = 11, Falcon = 12, Knife = 34, OldRifle = 35, Scope = 0;
    const long Day = 86400;

    readonly OpenMenu menu = new();
    GameParamsScript Profile => menu.Profile;

    public void Dispose()
    {
        OfferBox.init(null);
        menu.Dispose();
    }

    static WeaponsMenu Open() => TeskMenu.OpenTab<WeaponsMenu>(WeaponsMenu.PageName)!;

    static void Choose(int weapon)
    {
        var cell = Scenes.All<WeaponItem>().First(item => item.fi.Num == weapon);
        cell.Object.Get<Button>()!.Click();
    }

    static string[] Listed() => [.. Scenes.All<WeaponItem>().Select(item => $"{item.fi}")];

    /// <summary>Held until the given number of seconds from now; 0 is never, -1 has run out.</summary>
    [Theory]
    [InlineData(SubmachineGun, 0, 0, "modules buy")]
    [InlineData(SubmachineGun, 10_000_000, 0, "modules use")]
    [InlineData(SubmachineGun, 3 * Day, 0, "modules use")]               // rented
    [InlineData(SubmachineGun, -1, 0, "modules buy")]                    // run out
    [InlineData(Carbine, 0, 0, "modules unlock")]                        // above his level
    [InlineData(Carbine, 0, 3, "modules buy")]
    [InlineData(Ranger, 0, 16, "modules buy")]
    [InlineData(Ranger, 0, 0, "modules find unlock")]                    // above his level, but a case may have it
    [InlineData(Falcon, 0, 99, "modules find")]                          // comes out of cases only
    [InlineData(Falcon, 10_000_000, 0, "modules use")]
    public void Only_what_can_be_done_about_a_weapon_has_a_button(int weapon, long seconds, int levelIndex, string buttons)
    {
        Runtime.Frame(5);                                                // what has run out has an end behind it
        Profile.playerLevelIndex = levelIndex;
        Profile.inventarWeaponsExpireTime[weapon] = seconds switch { 0 => 0, < 0 => (long)Time.Now - 1, _ => (long)Time.Now + seconds };
        Open();
        Choose(weapon);
        Assert.Equal(buttons, OpenMenu.Buttons());
    }

    /// <summary>Also while one looks at it.</summary>
    [Fact]
    public void The_note_tells_how_long_a_rented_weapon_is_still_held()
    {
        var end = (long)Time.Now + 10 * 60 + 1;
        (Profile.inventarWeaponsExpireTime[SubmachineGun], Profile.inventarWeaponsExpireTime[Falcon]) = (end, Expiry.ForGood);
        var note = Open().info.rangLock;
        Choose(SubmachineGun);
        Assert.Equal(VIPMenu.ExpriteTime(end), note.Text);
        OpenMenu.Frames(100);                            // the minute is over
        Assert.Equal(VIPMenu.ExpriteTime(end), note.Text);
        Choose(Falcon);
        OpenMenu.Frames();
        Assert.Equal(Localize.T("ui_bought"), note.Text);
    }

    /// <summary>Of an item the pieces he has, of a special one the seconds.</summary>
    [Theory]
    [InlineData("i0", 0, 0, "buy")]
    [InlineData("i0", 3, 0, "buy use")]
    [InlineData("i1", 0, 0, "find unlock")]                              // above his level, but a box may have it
    [InlineData("i1", 2, 0, "unlock use")]
    [InlineData("i4", 0, 99, null)]                                      // does nothing yet
    [InlineData("i4", 1, 99, "use")]
    [InlineData("s0", 0, 0, "unlock")]
    [InlineData("s0", 0, 5, "rent")]
    [InlineData("s0", Day, 5, "rent use")]
    [InlineData("s0", -1, 5, "rent")]                                    // run out
    [InlineData("s0", 10_000_000, 5, "use")]
    [InlineData("s1", 0, 99, "rent")]
    public void Only_what_can_be_done_about_an_item_has_a_button(string code, long held, int levelIndex, string? buttons)
    {
        Runtime.Frame(5);
        Profile.playerLevelIndex = levelIndex;
        var (isSpecial, number) = (code[0] == 's', int.Parse(code[1..]));
        if (isSpecial) Profile.inventarSpecItems[number] = held == 0 ? 0 : (long)Time.Now + held;
        else Profile.inventarItems[number] = (int)held;
        var page = TeskMenu.OpenTab<Items3DMenu>(Items3DMenu.PageName)!;
        var shelf = Array.IndexOf(page.pages, isSpecial ? Items3DMenu.Special : menu.Catalogue.itemDesc[number].page);
        page.filters[shelf].Value = true;
        OpenMenu.Frames();
        var cell = Scenes.All<UIInventoryItem>().FirstOrDefault(item => item.GetType() == typeof(UIInventoryItem) && item.fi.Num == number && item.fi.Type == (isSpecial ? InventarType.spec : InventarType.items));
        Assert.Equal(buttons is null, cell is null);
        if (cell is null) return;
        cell.Object.Get<Button>()!.Click();
        Assert.Equal(buttons, OpenMenu.Buttons());
    }

    /// <summary>Those before it on its shelf come first.</summary>
    [Theory]
    [InlineData(InventarType.weapons, Carbine, "dialog_unlock")]
    [InlineData(InventarType.weapons, Ranger, "dialog_message")]
    [InlineData(InventarType.items, 1, "dialog_unlock")]
    [InlineData(InventarType.items, 2, "dialog_message")]
    [InlineData(InventarType.spec, 0, "dialog_unlock")]
    [InlineData(InventarType.spec, 1, "dialog_message")]
    public void Locked_things_are_unlocked_one_after_the_other(InventarType kind, int number, string dialog)
    {
        UnlockDialog.Open(new(kind, number));
        Assert.Equal(dialog, ModalPanel.currentDialog?.Object.Name);
    }

    /// <summary>Nothing that isn't for sale, and so can't be unlocked, stands in the way of what comes after it.</summary>
    [Fact]
    public void A_newcomer_can_unlock_all_that_is_for_sale()
    {
        var catalogue = menu.Catalogue;
        var locked = catalogue.weaponParams.Where(weapon => WeaponState.Of(Profile, catalogue, weapon.id).IsLocked).Select(weapon => $"w{weapon.id}").ToList();
        foreach (var (kind, letter, count) in new[] { (InventarType.items, 'i', catalogue.itemDesc.Count), (InventarType.spec, 's', catalogue.specItemDesc.Count) })
            locked.AddRange(Enumerable.Range(0, count).Where(number => ItemState.Of(Profile, catalogue, new(kind, number)).IsLocked).Select(number => $"{letter}{number}"));
        Assert.NotEmpty(locked);
        for (var before = locked.Count + 1; locked.Count < before;)
        {
            before = locked.Count;
            locked.RemoveAll(TryUnlock);
        }
        Assert.Empty(locked);
    }

    static bool TryUnlock(string code)
    {
        UnlockDialog.Open(new(code[0] switch { 'w' => InventarType.weapons, 'i' => InventarType.items, _ => InventarType.spec }, int.Parse(code[1..])));
        var isOffered = ModalPanel.currentDialog?.Object.Name == UnlockDialog.ObjectName;
        ModalPanel.close();
        if (isOffered) ItemUnlock.Parse(new JsonArray(code));
        return isOffered;
    }

    /// <summary>A flash grenade was won before the level that sells it. Its tick and that level have one place.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_in_use_shows_a_tick_and_not_its_level(bool isInUse)
    {
        var grenade = new FastInventar(InventarType.items, 1);
        Profile.inventarItems[grenade.Num] = 1;
        if (isInUse) Profile.fastInventar[PlayerScript.ItemSlot] = grenade;
        TeskMenu.OpenTab(Items3DMenu.PageName);
        OpenMenu.Frames();
        var cell = Scenes.All<UIInventoryItem>().First(item => item.GetType() == typeof(UIInventoryItem) && item.fi == grenade);
        Assert.Equal((isInUse, !isInUse), (cell.currentmark!.ActiveSelf, cell.rangLock!.ActiveSelf));
    }

    /// <summary>A sight for the submachine gun; -1 takes it off.</summary>
    [Theory]
    [InlineData(Scope, "", "buy")]
    [InlineData(Scope, "own", "use")]
    [InlineData(Scope, "own other weapon's", "buy")]
    [InlineData(Scope, "own on", "")]
    [InlineData(-1, "own on", "use")]
    [InlineData(-1, "", "")]
    [InlineData(Scope, "locked", "")]                                    // until the weapon itself has risen
    public void Only_what_can_be_done_about_a_part_has_a_button(int part, string state, string buttons)
    {
        if (state.StartsWith("own")) Profile.weaponsSkin[Scope, state.EndsWith("other weapon's") ? Pistol : SubmachineGun] = true;
        var sight = (int)WeaponUpgradeGroup.pricel;
        Profile.weaponsCurrentSkin[SubmachineGun, sight] = state.EndsWith("on") ? Scope : -1;
        if (state == "locked") menu.Catalogue.weaponSkins[Scope].addLevel = 2;
        var page = TeskMenu.OpenTab<WSkinsMenu>(WSkinsMenu.PageName)!;
        page.ShowWeapon(SubmachineGun);
        page.filters[sight].Value = true;
        OpenMenu.Frames();
        Scenes.All<WSkinItem>().First(item => item.fi.Num == part).Object.Get<Button>()!.Click();
        Assert.Equal(buttons, OpenMenu.Buttons());
    }

    [Fact]
    public void A_weapon_goes_into_the_slot_of_its_kind_or_the_one_that_was_clicked()
    {
        foreach (var weapon in (int[])[Pistol, SubmachineGun, Knife, OldRifle]) Profile.inventarWeapons[weapon] = true;
        var page = Open();
        foreach (var weapon in (int[])[OldRifle, Pistol, Knife, SubmachineGun])
        {
            Choose(weapon);
            page.onUseClick();
        }
        Assert.Equal("w4;w0;w34", FastInventar.Serialize(Profile.fastInventar[..3]));
        Choose(SubmachineGun);
        Assert.Equal("modules upgrade", OpenMenu.Buttons());

        TeskMenu.OpenTab(EquipMenu.PageName);
        OpenMenu.Frames();
        Scenes.First<EquipMenu>()!.filters[2].Object.Send("OnClick");
        OpenMenu.Frames();
        Assert.Equal(["w34", "w31", "w30", "w32", "w33"], Listed());
        TeskMenu.instance!.head.OnHomeClick();
        Open();
        OpenMenu.Frames();
        Assert.Contains("w4", Listed());
        Assert.DoesNotContain($"w{TrainingRifle}", Listed());
    }

    /// <summary>He takes the same weapon into a slot that isn't that of its kind, after a look at its modules.</summary>
    [Theory]
    [InlineData(false, "w31")]
    [InlineData(true, "w4")]
    public void The_arsenal_fills_the_same_slot_after_a_look_at_modules_but_not_after_a_way_home(bool goesHome, string chosen)
    {
        foreach (var weapon in (int[])[SubmachineGun, Knife, 31]) Profile.inventarWeapons[weapon] = true;
        Open().HideButtons(SlotKind.MELEE, PlayerScript.MeleeSlot);
        Choose(31);
        Scenes.First<WeaponInfo>()!.onSkinSetup();
        OpenMenu.Frames();
        if (goesHome) TeskMenu.instance!.head.OnHomeClick();
        else TeskMenu.instance!.head.CloseAll();
        OpenMenu.Frames();
        Open();
        OpenMenu.Frames();
        Assert.Equal(goesHome, Listed().Contains("w4"));
        if (goesHome) Choose(SubmachineGun);
        Assert.Equal(chosen, $"{Scenes.First<WeaponsMenu>()!.list.Chosen}");
    }

    /// <summary>The button that improves it then lies under the pointer.</summary>
    [Fact]
    public void Who_clicks_twice_to_take_a_weapon_does_not_improve_it_as_well()
    {
        (Profile.inventarWeapons[SubmachineGun], Profile.weaponsUpgradePrice1) = (true, [400]);
        var page = Open();
        Choose(SubmachineGun);
        OpenMenu.Frames();
        var place = OpenMenu.PlaceOf(page.info.useBtn);
        Input.Feed.Click(place);
        OpenMenu.Frames(4);
        Assert.Equal(("w4", "modules upgrade"), ($"{Profile.fastInventar[0]}", OpenMenu.Buttons()));
        Runtime.Frame(0.6f);                     // he has clicked while the picture stood still
        Input.Feed.Click(place);
        OpenMenu.Frames(4);
        Assert.Null(ModalPanel.currentDialog);
        OpenMenu.Frames(30);
        Input.Feed.Click(place);
        OpenMenu.Frames(4);
        Assert.Equal("dialog_message", ModalPanel.currentDialog?.Object.Name);      // he has no money
    }

    /// <summary>Its figure hears nothing while the page is closed.</summary>
    [Fact]
    public void What_the_player_takes_into_battle_is_looked_up_as_its_page_opens()
    {
        Profile.inventarWeaponsExpireTime[SubmachineGun] = (long)Time.Now + 2;
        Profile.fastInventar[0] = new(InventarType.weapons, SubmachineGun);
        var page = TeskMenu.OpenTab<EquipMenu>(EquipMenu.PageName)!;
        OpenMenu.Frames();
        Assert.Equal("w4", $"{page.filters[0].invItem}");
        var figure = new Figure();
        page.stage.Show(new SceneObject("figure") { Parts = { figure } }, 0);
        TeskMenu.OpenTab(WeaponsMenu.PageName);
        OpenMenu.Frames(150);                                            // the rent ends
        figure.Looked = false;
        TeskMenu.OpenTab(EquipMenu.PageName);
        OpenMenu.Frames();
        Assert.Equal((FastInventar.NONE, true), (page.filters[0].invItem, figure.Looked));
    }

    sealed class Figure : Component
    {
        public bool Looked { get; set; }

        void WeaponsUpdate() => Looked = true;
    }

    /// <summary>The second and the third row are empty at first.</summary>
    [Fact]
    public void Nobody_goes_unarmed_because_he_took_an_empty_row()
    {
        foreach (var weapon in (int[])[Pistol, SubmachineGun, Knife, OldRifle]) Profile.inventarWeapons[weapon] = true;
        Profile.ChangeSet(1);
        Assert.Equal("w4;w0;w34", FastInventar.Serialize(Profile.fastInventar[..3]));
        Profile.fastInventar[0] = FastInventar.NONE;                         // his own choice
        Profile.ChangeSet(1);
        Assert.Equal(FastInventar.NONE, Profile.fastInventar[0]);
    }

    [Fact]
    public void Every_weapon_fits_into_its_bars()
    {
        foreach (var weapon in menu.Catalogue.weaponParams.Where(weapon => !weapon.hidden || weapon.caseType != CaseType.none))
        {
            weapon.currentLevelIndex = weapon.Damage.Length - 1;
            var shown = WeaponInfo.ToScreen(Profile, WeaponUpgrade.getUpgradeDataRaw(weapon.id).upgradeValue);
            for (var bar = 0; bar < shown.Length; bar++)
                if (WeaponInfo.IsShown(weapon, bar)) Assert.InRange(shown[bar], 1, bar == 1 ? 100 : MathF.Ceiling(Profile.maxValues[bar]));
        }
    }

    [Fact]
    public void An_item_moves_to_the_slot_that_is_filled_and_special_ones_stay_on_this_machine()
    {
        (Profile.inventarItems[0], Profile.inventarSpecItems[2]) = (3, Expiry.LongFromNow);
        Profile.Equip(3, new(InventarType.items, 0));
        Profile.Equip(5, new(InventarType.items, 0));
        Profile.Equip(7, new(InventarType.spec, 2));
        Assert.Equal((FastInventar.NONE, "i0"), (Profile.fastInventar[3], $"{Profile.fastInventar[5]}"));
        Profile.fastInventar[7] = FastInventar.NONE;
        Profile.LoadOwnSlots();
        Assert.Equal(new(InventarType.spec, 2), Profile.fastInventar[7]);
    }

    /// <summary>The server would take the full one.</summary>
    [Fact]
    public void An_open_page_shows_the_full_price_as_soon_as_an_offer_ends()
    {
        var clock = new Clock();
        Time.Clock = clock;
        OfferBox.init(new JsonArray(new JsonObject { ["type"] = 1, ["expire"] = "2030-05-10T12:00:00Z", ["params"] = $"w{SubmachineGun}=0.5,i0=0.6" }));
        Profile.playerLevelIndex = 5;
        var page = Open();
        Choose(SubmachineGun);
        var dialog = TeskUI.FindAndOpenDialog<BuyItemDialog>(BuyItemDialog.ObjectName)!;
        dialog.Open(0);
        OpenMenu.Frames();
        Assert.Equal(("600", "9"), (page.info.buy.text.Text, dialog.btn.text.Text));
        clock.Now = clock.Now.AddHours(1);
        OpenMenu.Frames();
        Assert.Equal(("1\u00A0200", "15"), (page.info.buy.text.Text, dialog.btn.text.Text));
    }

    sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2030, 5, 10, 11, 30, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }

    [Theory]
    [InlineData("0", 1, "15", "0")]
    [InlineData("12", 12, "180", "12")]
    [InlineData("9999", 1000, "15\u00A0000", "1000")]
    public void As_many_pieces_are_bought_as_the_server_sells_at_once(string typed, int count, string price, string written)
    {
        var dialog = TeskUI.FindAndOpenDialog<BuyItemDialog>(BuyItemDialog.ObjectName)!;
        dialog.Open(0);
        dialog.cnt.Value = typed;
        Assert.Equal((count, price, written), (dialog.itemCount, dialog.btn.text.Text, dialog.cnt.Value));
    }

    [Theory]
    [InlineData(31, "31 d")]
    [InlineData(400, "400 d")]
    [InlineData(1e7, "For good")]
    public void Vip_days_are_counted_however_many_they_are(double days, string left)
    {
        LocalizeUtils.load(Content.Texts.Read(LocaleTypes.EN));
        Profile.vipEnd = Time.Now + days * 86400;
        Assert.EndsWith(left, TeskUI.FindAndOpenDialog<RentVIPDialog>(RentVIPDialog.ObjectName)!.expireLabel.Text);
    }
}
