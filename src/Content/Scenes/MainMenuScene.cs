using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"MainMenu": a yard with the player's figure, and over it all pages and dialogs between battles, each in a file of its own.</summary>
public static class MainMenuScene
{
    /// <summary>Every page that <see cref="TeskMenu.OpenTab(string)"/> opens by its name.</summary>
    static IEnumerable<SceneObject> Pages() =>
    [
        OnlineScreen.Build(), OptionsScreen.Build(), ControlsScreen.Build(), DailyBonusScreen.Build(), CareerScreen.Build(), LeadersScreen.Build(), ProfileScreen.Build(own: true), ProfileScreen.Build(own: false),
        FriendsLobbyScreen.Build(), FriendsScreen.Build(),
        EquipScreen.Build(), WeaponsScreen.Build(), WSkinsScreen.Build(), Items3DScreen.Build(), EpicShopScreen.Build(), CharScreen.Build(), CustomCharScreen.Build(),
        FindClanScreen.Build(), ClanScreen.Own(), ClanScreen.Other(),
        MissionsScreen.Build(), TasksScreen.Build(),
    ];

    static IEnumerable<SceneObject> AllDialogs() =>
    [
        Dialogs.Exit(), SmallDialogs.Name(), SmallDialogs.NewLevel(), SmallDialogs.Rate(), SmallDialogs.Stats(), SmallDialogs.Advice(),
        SmallDialogs.Connecting(), NewsScreen.Build(),
        FriendsScreen.Dialog(), RoomDialogs.Invite(), RoomDialogs.Password(), RoomDialogs.Create(), RoomDialogs.Region(),
        VideoDialogs.Ladder(), VideoDialogs.Choice(), VideoDialogs.Money(), ViralScreen.Build(),
        BuyItemScreen.Build(), CasesScreen.Build(), BoxesScreen.Build(), BoxesScreen.Rewarded(), PrizeDialogs.Cards(), PrizeDialogs.Gift(),
        TariffDialogs.Item(), TariffDialogs.Vip(), OfferDialogs.Build(), OfferDialogs.DoublePay(), UnlockScreen.Build(), BuyStartSetScreen.Build(), UpgradeParamsScreen.Build(),
        UpgradeParamsScreen.Ability(), UpgradeParamsScreen.Weapon(), TariffDialogs.Weapon(), SmallDialogs.BonusDay(), KeysScreen.Build(),
        ClanFormScreen.Build(), ClanWarScreen.Build(), RoomDialogs.Invite(InviteOnlineDialog.ForClanWar, clanOnly: true),
        TaskDialogs.Daily(), TaskDialogs.Story(), TaskDialogs.Done(),
    ];

    public static SceneObject Build()
    {
        var figure = new SceneObject("roomCharacter");
        var yard = MenuYard.Build(figure);
        SceneObject[] pages = [.. Pages()], dialogs = [.. AllDialogs()], all = [.. pages, .. dialogs];
        var home = HomeScreen.Build(figure, yard.Children[0].Part<Camera>(), all);
        var head = new HeadPanel { home = home };
        var menu = new MainMenu
        {
            head = head,
            loadingPrefab = new Template(Spinner.Sign()),
            roomCharacter = figure,
        };
        var online = new OnlineManager { popup = dialogs.First(dialog => dialog.Name == "dialog_connect").Part<ModalChild>() };
        var page = new SceneObject("menu")
        {
            Parts = { menu, new PicturesAhead(), new SceneObject("pages") { Parts = { home, pages } }, TopBar.Build(head, pages), dialogs, TopBar.Popup(all) },
        };
        var screens = new SceneObject("ui") { Parts = { new TeskUI(), new CalmScreen(), page, Dialogs.Message() } };
        return new SceneObject("MainMenu") { Parts = { yard, screens.Localized(), new SceneObject("online") { Parts = { online } } } };
    }
}
