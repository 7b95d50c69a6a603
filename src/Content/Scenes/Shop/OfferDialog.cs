using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_offer_1", and the badge that leads to it.</summary>
static class OfferDialog
{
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

    public static SceneObject Badge(string name, float x, float y, int width)
    {
        var badge = Kit.Button(name, "sale_title", x, y, width, 52, Theme.Accent);
        badge.Child("text")!.Transform.LocalPosition = new(0, 9, 0);
        badge.Child("text")!.Part<Label>().Height = Theme.NormalText;
        var timer = Rows.Countdown("timer", 0, -12, Theme.SmallText - 2, format: "ui_timerformatdays");
        timer.Part<Label>().Color = Theme.DarkText;
        var item = new UIOfferItem { timer = timer.Part<Countdown>() };
        badge.Part<Button>().Clicked.Add(item, nameof(UIOfferItem.onOfferClick));
        badge.ActiveSelf = false;
        return badge.Holding(timer).With(item);
    }
}
