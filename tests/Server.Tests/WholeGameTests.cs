using Vantor.Content;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;
using Vantor.Samples;

namespace Vantor.Server.Tests;

/// <summary>The game itself, without a window, against the servers as a program of their own.</summary>
public sealed partial class WholeGameTests : IDisposable
{
    const int Grenade = 0, Revolver = 1, Key = 11, Box = 14, LegendaryBox = 15, RareCase = 16, LegendaryCase = 17, RentalBox = 18;

    /// <summary>Servers within the test and the game go by it. It stands still: no day ends while a test goes on.</summary>
    readonly TurnedClock clock = new(Exchange.Time);

    readonly string serverFolder = Directory.CreateTempSubdirectory("vantor-whole-server-").FullName;
    readonly string profileFolder = Directory.CreateTempSubdirectory("vantor-whole-profile-").FullName;

    static GameParamsScript Profile => Zolt.GPS ?? throw new InvalidOperationException("The game has no profile yet.");
    static SceneObject Catalogue => Zolt.IS?.Object ?? throw new InvalidOperationException("The game has no catalogue yet.");

    public void Dispose()
    {
        Runtime.Stop();
        Download.Delay = 0;
        (Settings.Current, ServerAddresses.Current) = (new(), new("", "", "", ""));
        Directory.Delete(serverFolder, recursive: true);
        Directory.Delete(profileFolder, recursive: true);
    }

    [Fact]
    public void What_was_bought_equipped_and_chosen_is_there_after_a_restart()
    {
        int money, id;
        using (var server = new ServerProcess(serverFolder))
        {
            Play(server);
            id = Profile.playerId;
            var (before, grenades) = (Profile.playerMoney, Profile.inventarItems[Grenade]);
            Assert.True(before >= Profile.inventarItemPrice1[Grenade].price * 2, "a newcomer can buy nothing");

            Profile.BuyItem(Grenade, 2, Catalogue, "BuyItemDone");
            Until(() => Profile.inventarItems[Grenade] == grenades + 2);
            money = Profile.playerMoney;
            Assert.Equal(before - 2 * Profile.inventarItemPrice1[Grenade].price, money);
            Profile.BuyWeapon(Revolver, 2, Catalogue, "BuyWeaponDone");         // beyond his means and his level
            Profile.fastInventar[3] = new(InventarType.items, Grenade);
            Profile.SaveFastInventory();
            var renamed = false;
            Profile.SaveNewName("Кот", _ => renamed = true);         // requests wait for each other: the last answer tells of all
            Until(() => renamed);
            Prefs.Set("localeIndex", (int)LocaleEnum.ru_RU);
        }

        // Everything begins anew: the servers at another port, and the game with nothing but its folder.
        using var next = new ServerProcess(serverFolder);
        Play(next);
        Assert.Equal((id, money, "Кот"), (Profile.playerId, Profile.playerMoney, Profile.playerName));
        Assert.False(Profile.inventarWeapons[Revolver]);
        Assert.Equal(new(InventarType.items, Grenade), Profile.fastInventar[3]);
        Assert.Equal("ru_RU", Profile.localeName);
    }

    [Fact]
    public void Everything_in_the_catalogue_has_its_looks()
    {
        using var server = new ServerProcess(serverFolder);
        Play(server);
        Until(() => Scenes.Current.Length > 0 && Scenes.Current != GameContent.FirstScene);
        foreach (var bundle in (string[])["Assets2", "Weapons"]) Zolt.SS?.require(bundle);
        Until(() => Zolt.SS is { downloadReady: true });
        Assert.Equal("", string.Join(", ", WithoutLooks()));
    }

    /// <summary>Half of the pages are open when the pictures arrive, the others are opened later.</summary>
    [Fact]
    public void Whoever_is_faster_than_the_bundles_sees_all_pictures_in_the_end()
    {
        using var server = new ServerProcess(serverFolder);
        Play(server);
        Until(() => TeskMenu.instance is not null);            // the first start fetches all before it shows the menu
        Runtime.Stop();
        Download.Delay = 3;
        Play(server);
        Until(() => TeskMenu.instance?.head.currentTab is not null);           // the day's gift
        var pages = TeskMenu.instance!.head.tab;
        foreach (var (number, page) in pages.Index()) page.ActiveSelf = number % 2 == 0;
        TeskMenu.instance.head.FindTab<ProfileMenu>(ProfileMenu.OtherPage)!.OpenOtherProfile(Profile.playerId);
        Runtime.Frame(0.02f);
        Assert.NotEmpty(Empty());
        Until(() => Zolt.SS is { downloadReady: true } && Zolt.ASS2 is not null && Zolt.ASS5 is not null);
        foreach (var page in pages) page.ActiveSelf = true;
        Until(() => Zolt.SS is { downloadReady: true });
        Runtime.Frame(0.02f);
        Assert.Equal("", string.Join(", ", Empty()));
        Assert.All(Scenes.All<ProfileMenu>(), card => Assert.NotNull(card.stage.Shown));

        static IEnumerable<string> Empty() =>
            Scenes.All<Picture>().Where(picture => picture is { Running: true, Texture: null } && picture.Object.GetAbove<SlotItem>()?.invItem != FastInventar.NONE).Select(picture => $"{picture.Object.Parent?.Name}/{picture.Object.Name}");
    }

    /// <summary>
    /// From eleven things in the first case to a single one in the last: the strip stops soon, whatever the machine, with the thing in
    /// its middle that the server has drawn. All that was won is the player's after a restart, as it was before.
    /// </summary>
    [Fact]
    public async Task Cases_are_opened_until_they_are_empty_and_boxes_give_all_kinds_of_prizes()
    {
        FastInventarCnt[] belongings = [.. ((int[])[Box, LegendaryBox, RentalBox, Key]).Select(item => new FastInventarCnt(InventarType.items, item, 15)), new(InventarType.items, RareCase, 20), new(InventarType.items, LegendaryCase, 9)];
        await using var servers = await Servers.Start(new ServerOptions(TestServer.Settings, serverFolder)
        {
            Catalogue = ServerOptions.Tables with { FirstBelongings = [.. ServerOptions.Tables.FirstBelongings, .. belongings] }, Clock = clock, Log = _ => { },
        });
        Play(servers);
        Until(() => TeskMenu.instance?.head.currentTab is not null);
        var opened = new List<int>();
        foreach (var item in (int[])[RareCase, LegendaryCase])
            while (OpenCase(item, opened.Count % 2 == 0 ? 20 : 144) is > 0 and var things) opened.Add(things);
        Assert.Equal([.. Enumerable.Range(1, 11).Reverse(), .. Enumerable.Range(1, 7).Reverse()], opened);

        OpeningDialog.Open(new(InventarType.items, Box));
        var impatient = Scenes.First<BoxesDialog>()!;
        impatient.onOpenBtn();
        impatient.Object.ActiveSelf = false;                     // he sees what he won all the same
        Until(() => Scenes.First<OpenBoxesDialog>() is { Object.Active: true });

        foreach (var item in (int[])[Box, LegendaryBox, RentalBox])
        {
            while (Profile.inventarItems[item] > 0)
            {
                var answered = false;
                Profile.OpenCase((CaseDescObj)Zolt.IS!.itemDesc[item], _ => answered = true);
                Until(() => answered);
                if (item == RentalBox) break;
            }
        }
        var won = Belongings();
        Runtime.Stop();
        Play(servers);
        Assert.Equal(won, Belongings());
    }

    /// <summary>What battles tell is counted, each reward is shown and given once, and all of it is there after a restart.</summary>
    [Fact]
    public async Task The_story_and_the_day_are_played_to_their_ends()
    {
        await using var servers = await Servers.Start(new ServerOptions(TestServer.Settings, serverFolder)
        {
            Catalogue = ServerOptions.Tables with { FirstBelongings = [.. ServerOptions.Tables.FirstBelongings, new(InventarType.money, 0, 5000)] }, Clock = clock, Log = _ => { },
        });
        Play(servers);
        Until(() => TeskMenu.instance?.head.currentTab is not null);
        var (before, paid) = (Belongings(), new List<FastInventarCnt>());
        while (Zolt.OH!.tasks!.FirstOrDefault(static task => !task.isCompleted) is { } task)
        {
            if (task.type == TaskType.buyWeapon)
            {
                Profile.BuyWeapon((int)task.config[0]!, 2, Catalogue, "BuyWeaponDone");
                Until(() => task.isCompleted);
                Assert.True(Scenes.First<TaskDoneDialog>()!.Object.Active);
            }
            else
            {
                FightFor(task);
                for (var part = 0; part < Math.Max(1, task.subtasks.Length); part++)
                {
                    Assert.True(task.canClaim, $"task {task.id} has come to {TaskBox.EncodeProgress(task.progress)}");
                    var score = task.score;
                    if (task.type == TaskType.daily3) TaskBox.Claim(task, part);
                    else TaskBox.Claim(task);
                    Until(() => task.score != score);
                }
                Assert.True(Scenes.First<CaseGiftDialog>()!.Object.Active);
            }
            TeskUI.CloseAllDialogs();
            paid.AddRange(task.bonusFic);
        }
        Assert.Equal(TaskBox.tasks.Where(static task => !task.daily).SelectMany(static task => task.bonusFic).Count() + 4, paid.Count);
        var won = Belongings();
        Assert.NotEqual(before, won);
        Runtime.Stop();
        Play(servers);
        Assert.Equal(won, Belongings());
        Assert.All(TaskBox.tasks.Where(static task => !task.daily), static task => Assert.True(task.isCompleted));
        Assert.Single(TaskBox.tasks, static task => task is { daily: true, isCompleted: true });
    }

    [Fact]
    public async Task Who_closes_the_game_in_the_middle_of_a_battle_is_paid_for_it()
    {
        await using var servers = await Servers.Start(new ServerOptions(TestServer.Settings, serverFolder) { Clock = clock, Log = _ => { } });
        Play(servers);
        Until(() => TeskMenu.instance?.head.currentTab is not null);
        var before = Profile.playerExp;
        WholeClient.WaitForNobody();
        WholeClient.Play((int)GameType.shooter);
        Until(() => WholeClient.Place() == "game" && Zolt.BCS!.ps is not null);
        var battle = Zolt.BCS!;
        battle.ps!.points = 70;
        var departure = new Departure();
        Assert.False(departure.IsOver);
        Until(() => battle.StatsSent);
        Assert.True(departure.IsOver);
        Runtime.Stop();
        Play(servers);
        Assert.Equal(before + 70, Profile.playerExp);
    }

    /// <summary>As many battles as it takes, in which all sorts of kills happen.</summary>
    static void FightFor(TaskDesc task)
    {
        Runtime.Frame(0.02f);                                    // whoever watches it has begun
        var application = Zolt.OH!.Object;
        for (var battle = 0; battle < 50 && !(task.type == TaskType.daily3 ? task.subtasks.Index().All(part => task.CanClaim(part.Index)) : task.canClaim); battle++)
        {
            foreach (var weapon in (short[])[0, 4, 10, 34, (short)WeaponType.Grenade]) application.SendDown(Messages.VictimKilled, new object[] { new PlayerScript(), weapon, true });
            if (task.type == TaskType.gainBonus) application.SendDown(Messages.BonusGained, task.config[1]);
            application.SendDown(Messages.BattleEnded, true);
            application.SendDown(Messages.BattleCounted, new object[] { EndGameType.win, true, new EndGameStats() });
        }
    }

    /// <summary>Opens a case; returns how many things it could give, or 0 if it stays closed.</summary>
    static int OpenCase(int item, int framesPerSecond)
    {
        OpeningDialog.Open(new(InventarType.items, item));
        Runtime.Frame(0.02f);
        var dialog = Scenes.First<CasesDialog>()!;
        var things = dialog.strip.spinner.Children.Select(cell => cell.Part<ItemDescIcon>()).Select(icon => (icon.itemType, icon.itemId)).Distinct().Count();
        if (!dialog.btn.Active) return 0;
        var held = Profile.inventarItems[item];
        dialog.onOpenBtn();
        Until(() => Profile.inventarItems[item] < held);
        var time = 0f;
        for (; dialog.strip.IsTurning; time += 1f / framesPerSecond) Runtime.Frame(1f / framesPerSecond);
        Assert.InRange(time, 1, 5);
        var middle = dialog.strip.spinner.Children.MinBy(cell => MathF.Abs(cell.Transform.LocalPosition.X))!.Part<ItemDescIcon>();
        for (var wait = 0f; wait < 1; wait += 0.02f) Runtime.Frame(0.02f);
        var gift = Scenes.First<CaseGiftDialog>()!;
        Assert.True(gift.Object.Active);
        Assert.Equal((middle.itemType, middle.itemId), (gift.fi.Type, gift.fi.Num));
        Assert.True(Profile.HasForGood(gift.fi));
        gift.Object.ActiveSelf = false;
        return things;
    }

    /// <summary>All that the player has; of what is lent the days.</summary>
    static string Belongings()
    {
        var weapons = Profile.inventarWeaponsExpireTime.Select(end => Expiry.IsForGood(end) ? "own" : Expiry.IsHeld(end) ? $"{MathF.Round((end - Time.Now) / 86400)} days" : "-");
        var parts = Enumerable.Range(0, Profile.weaponsSkin.Length).Select(part => Profile.weaponsSkin[part]);
        return $"{Profile.playerMoney}; {string.Join(' ', Profile.inventarItems)}; {string.Join(' ', weapons)}; {string.Join(' ', parts)}; {string.Join(' ', Profile.playerSkins)}; {string.Join(' ', Profile.playerIsClothes)}";
    }

    /// <summary>The pictures and models that the catalogue names and the bundles lack.</summary>
    static IEnumerable<string> WithoutLooks()
    {
        if (Zolt.IS is not { } catalogue) yield break;
        foreach (var weapon in catalogue.weaponParams)
            if (Zolt.RM.charWeaponsGO[weapon.id] is null) yield return $"the model of weapon {weapon.id}";
        foreach (var part in catalogue.weaponSkins)
            if (part.group == WeaponUpgradeGroup.skin ? Zolt.RM.weaponSkins[part.id] is null : (Template?)part.go is null) yield return $"what part {part.id} puts on a weapon";
        foreach (var piece in catalogue.dressItems)
            if ((Template?)piece.go is null) yield return $"the model of clothes {piece.id}";
        (InventarType Kind, int Count)[] pictures =
        [
            (InventarType.items, catalogue.itemDesc.Count), (InventarType.spec, catalogue.specItemDesc.Count), (InventarType.skin, catalogue.skins.Count),
            (InventarType.dress, catalogue.dressItems.Count), (InventarType.weapons, catalogue.weaponParams.Count), (InventarType.weaponSkin, catalogue.weaponSkins.Count),
        ];
        foreach (var (kind, count) in pictures)
            for (var number = 0; number < count; number++)
                if (Zolt.RM.getTextureByFI(new FastInventar(kind, number)) is null) yield return $"the picture of {kind} {number}";
    }

    void Play(ServerProcess server) => Play(Settings.Load(serverFolder), server.Addresses, TimeProvider.System);
    void Play(Servers servers) => Play(TestServer.Settings, servers.Addresses, clock);

    void Play(Settings settings, ServerAddresses addresses, TimeProvider time)
    {
        (Settings.Current, ServerAddresses.Current) = (settings, addresses);
        Runtime.Start(headless: true, profileFolder);
        Time.Clock = time;
        Prefs.Set(TutorialController.Progress, TutorialController.Begun);
        BuiltContent.OpenInstalled();
        GameContent.Register("Town");
        Scenes.Load(GameContent.FirstScene);
        Until(() => Zolt.GPS is { playerId: > 0 });
    }

    static void Until(Func<bool> so) => Patience.Until(so, static () => Runtime.Frame(0.02f));
}
