using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_offer_1" and "dialog_offer_3", and the badges that lead to them.</summary>
static class OfferDialogs
{
    public const int BadgeHeight = 44;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        const int width = 460, height = 340, cell = 130;
        var row = Kit.At("goods", 0, 16).With(new Grid { CellWidth = cell + 8, Pivot = Pivot.Center });
        var timer = Rows.Countdown("timer", 0, 104, Theme.SmallText, format: "ui_offer_ends");
        var menu = new OfferDialogDiscount { cont = row.Part<Grid>(), timer = timer.Part<Countdown>(), itemPrefab = new Template(Entries.Icon("thing", 0, 0, cell, cell)) };
        return Dialogs.Frame(OfferDialogDiscount.ObjectName, "offer_title", width, height, hasCross: true).With(menu).Holding(row, timer,
            Kit.Button("to_shop", "offer_open_shop", 0, -122, width - 64, 50, Theme.Go, new Callback(menu, nameof(OfferDialogDiscount.OnButton))).With(new Shortcut()));
    }

    public static SceneObject DoublePay()
    {
        const int width = 460, height = 250;
        var timer = Rows.Countdown("timer", 0, -16, Theme.SmallText, format: "ui_offer_ends");
        var dialog = Dialogs.Frame(OfferDialogX2.ObjectName, "ui_double_pay", width, height).With(new OfferDialogX2 { timer = timer.Part<Countdown>() });
        return dialog.Holding(Kit.Text("note", "ui_double_pay_note", 0, 20, width: width - 64), timer,
            Kit.Button("ok", "ok", 0, 48 - height / 2, 200, 48, Theme.Go, new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.OnEscape))).With(new Shortcut()));
    }

    public static SceneObject Badge(string name, string title, int width)
    {
        var badge = Kit.Button(name, title, 0, 0, width, BadgeHeight, Theme.Accent);
        badge.Child("text")!.Transform.LocalPosition = new(0, 8, 0);
        badge.Child("text")!.Part<Label>().Height = Theme.NormalText;
        var timer = Rows.Countdown("timer", 0, -11, Theme.SmallText - 2, format: "ui_timerformatdays");
        timer.Part<Label>().Color = Theme.DarkText;
        var item = new UIOfferItem { timer = timer.Part<Countdown>() };
        badge.Part<Button>().Clicked.Add(item, nameof(UIOfferItem.onOfferClick));
        badge.ActiveSelf = false;
        return badge.Holding(timer).With(item);
    }
}
