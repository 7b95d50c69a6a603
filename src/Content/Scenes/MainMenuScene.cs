using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"MainMenu": a yard with the player's figure, and over it all pages and dialogs between battles, each in a file of its own.</summary>
public static class MainMenuScene
{
    /// <summary>Every page that <see cref="TeskMenu.OpenTab(string)"/> opens by its name.</summary>
    static IEnumerable<SceneObject> Pages() =>
    [
        OnlineMenu.Build(), OptionsMenu.Build(), ControlsMenu.Build(), DailyBonusMenu.Build(), CareerMenu.Build(), LeadersMenu.Build(), ProfileMenu.Build(own: true), ProfileMenu.Build(own: false),
        FriendsLobbyMenu.Build(), FriendsMenu.Build(),
        EquipMenu.Build(), WeaponsMenu.Build(), WSkinsMenu.Build(), Items3DMenu.Build(), EpicShopMenu.Build(), CharMenu.Build(), CustomCharMenu.Build(),
        FindClanMenu.Build(), ClanMenu.Own(), ClanMenu.Other(),
        MissionsMenu.Build(), TasksMenu.Build(),
    ];

    static IEnumerable<SceneObject> AllDialogs() =>
    [
        Dialogs.Exit(), SmallDialogs.Name(), SmallDialogs.NewLevel(), SmallDialogs.Rate(), SmallDialogs.Stats(), SmallDialogs.Advice(),
        SmallDialogs.Connecting(), NewsDialog.Build(),
        FriendsMenu.Dialog(), RoomDialogs.Invite(), RoomDialogs.Password(), RoomDialogs.Create(), RoomDialogs.Region(),
        VideoDialogs.Ladder(), VideoDialogs.Choice(), VideoDialogs.Money(), ViralDialog.Build(),
        BuyItemDialog.Build(), CasesDialog.Build(), BoxesDialog.Build(), BoxesDialog.Rewarded(), PrizeDialogs.Cards(), PrizeDialogs.Gift(),
        TariffDialogs.Item(), TariffDialogs.Vip(), OfferDialog.Build(), OfferDialog.DoublePay(), UnlockDialog.Build(), BuyStartSetDialog.Build(), UpgradeParamsDialog.Build(),
        UpgradeParamsDialog.Ability(), UpgradeParamsDialog.Weapon(), TariffDialogs.Weapon(), SmallDialogs.BonusDay(), KeysDialog.Build(),
        MyClanDialog.Build(), ClanWarDialog.Build(), RoomDialogs.Invite(InviteOnlineDialog.ForClanWar, clanOnly: true),
        TaskDialogs.Daily(), TaskDialogs.Story(), TaskDialogs.Done(),
    ];

    public static SceneObject Build()
    {
        var figure = new SceneObject("roomCharacter");
        var yard = MenuYard.Build(figure);
        SceneObject[] pages = [.. Pages()], dialogs = [.. AllDialogs()], all = [.. pages, .. dialogs];
        var home = HomeMenu.Build(figure, yard.Children[0].Part<Camera>(), all);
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
