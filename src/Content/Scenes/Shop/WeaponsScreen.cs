using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;
using static Vantor.Game.InventoryScript.WeaponGroup;

namespace Vantor.Content;

/// <summary>"Arsenal_menu": all weapons at the left, the chosen one on the stage, its numbers and buttons at the right.</summary>
static class WeaponsScreen
{
    public const int PanelWidth = 260, Inner = PanelWidth - 32;

    /// <summary>The groups with a weapon that stands for each.</summary>
    static readonly (InventoryScript.WeaponGroup Group, string Shape)[] groups =
    [
        (assault, "assault-rifle"), (submachineGun, "submachine-gun"), (shotgun, "shotgun"), (tactical, "sniper-rifle"), (machinegun, "machine-gun"),
        (special, "rocket-launcher"), (pistol, "pistol"), (melee, "sword"),
    ];

    static readonly string[] numbers = ["weapon_upgrade_name[0]", "weapon_upgrade_name[1]", "weapon_upgrade_name[2]", "weapon_upgrade_name[3]", "weapon_upgrade_name[4]"];

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        (SceneObject, string)[] tabs = [(Shelf.Word("ui_all"), "ui_guns_all"), .. groups.Select(one => (Shelf.Shape(one.Shape), $"ui_guns_{one.Group}"))];
        var shelf = Shelf.Build("guns", tabs, parts => new WeaponItem { tx = parts.Picture, title = parts.Title, cnt = parts.Count });
        var stage = Page.Stage(Shelf.Width, PanelWidth);
        var panel = Details(out var info);
        var menu = new WeaponsMenu
        {
            list = shelf.List, heading = shelf.Heading, grid = shelf.Grid, filters = shelf.Tabs, grups = [null, .. groups.Select(one => one.Group)],
            info = info, room = stage.GetBelow<WeaponsRoom>()!,
        };
        info.buy.Object.Part<Button>().Clicked.Add(menu, nameof(WeaponsMenu.onBuyClick));
        info.unlock.Part<Button>().Clicked.Add(menu, nameof(WeaponsMenu.onUnlockClick));
        info.find.Part<Button>().Clicked.Add(menu, nameof(WeaponsMenu.onFindClick));
        info.useBtn.Part<Button>().Clicked.Add(menu, nameof(WeaponsMenu.onUseClick));
        info.upgradeBtn.Object.Part<Button>().Clicked.Add(menu, nameof(WeaponsMenu.onUpgradeWeapon));
        return Page.Build(WeaponsMenu.PageName, stage, shelf.Panel, panel).With(menu);
    }

    static SceneObject Details(out WeaponInfo info)
    {
        const float top = Page.Height / 2f, firstBar = 100, barStep = 38;
        var title = Kit.Text("title", "", -Inner / 2f, top - 30, Theme.TitleText, pivot: Pivot.Left, width: Inner);
        var level = Kit.Text("level", "", -Inner / 2f, top - 58, Theme.SmallText, Theme.QuietText, Pivot.Left, Inner);
        var bars = numbers.Select((name, row) => Rows.Quantity($"bar {row}", name, 0, top - firstBar - row * barStep, Inner)).ToArray();
        var note = Kit.Paragraph("note", "", -Inner / 2f, top - firstBar - 5 * barStep + 10, Inner);
        SceneObject modules = Foot("modules", "ui_fit_out"), find = Foot("find", "ui_finditem"), unlock = Foot("unlock", "Unlock"), use = Foot("use", "ui_put_into_slot", Theme.Go);
        SceneObject raise = Price("upgrade", "ui_raise_weapon", Theme.Control), buy = Price("buy", "ui_buy");
        var buttons = Buttons(modules, find, raise, unlock, use, buy);
        var timer = new ExpireTimer { label = note.Part<Label>() };
        info = new WeaponInfo
        {
            title = title.Part<Label>(), levelWeapon = level.Part<Label>(), rangLock = note.Part<Label>(), prms = [.. bars.Select(bar => bar.Part<NamedBar>())],
            find = find, useBtn = use, skinBtn = modules, unlock = unlock, buy = buy.Part<PriceButton>(), upgradeBtn = raise.Part<PriceButton>(), buttons = buttons.Part<Grid>(),
            timer = timer,
        };
        modules.Part<Button>().Clicked.Add(info, nameof(WeaponInfo.onSkinSetup));
        var panel = Page.Side("details", Pivot.Right, PanelWidth, [title, level, .. bars, note.With(timer), buttons]);
        return panel.With(info);
    }

    // ---- shared with the other pages that sell ----

    const int ButtonHeight = 46, ButtonStep = 52;

    /// <summary>Stand one above the other at the foot of the panel, however many are shown.</summary>
    public static SceneObject Buttons(params SceneObject[] buttons) =>
        Kit.At("buttons", 0, -Page.Height / 2f + 16 + ButtonHeight / 2f)
            .With(new Grid { Arrangement = Arrangement.Columns, CellHeight = ButtonStep, Pivot = Pivot.Bottom }).Holding(buttons);

    public static SceneObject Foot(string name, string text, Color? color = null) => Kit.Button(name, text, 0, 0, Inner, ButtonHeight, color);

    public static SceneObject Price(string name, string text = "", Color? color = null) => PriceButtons.Money(name, 0, 0, Inner, ButtonHeight, text: text, color: color);
}
