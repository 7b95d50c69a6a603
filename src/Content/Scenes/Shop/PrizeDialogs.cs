using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What the player has won or been given: "dialog_openbox" with its cards, and "dialog_casegift" for a single thing.</summary>
static class PrizeDialogs
{
    static Theme Theme => Theme.Current;

    public static SceneObject Cards()
    {
        const int width = 560, height = 360, cards = 3, cardWidth = 150;
        var row = Kit.At("cards", 0, 30).With(new Grid { CellWidth = cardWidth + 10, Pivot = Pivot.Center });
        row.Parts.Add(Enumerable.Range(0, cards).Select(card => Entries.PrizeCard($"card {card}", 0, 0, cardWidth, 210)));
        row.Part<Grid>().Reposition();
        var menu = new OpenBoxesDialog { cards = [.. row.Children.Select(card => card.Part<CardPrize>())], row = row.Part<Grid>(), done = Kit.Button("done", "ui_continue", 0, -134, 220, 48, Theme.Go) };
        menu.done.Part<Button>().Clicked.Add(menu, nameof(OpenBoxesDialog.onDoneClick));
        return Dialogs.Frame(OpenBoxesDialog.ObjectName, "", width, height).With(menu).Holding(row, menu.done.With(new Shortcut()));
    }

    public static SceneObject Gift()
    {
        const int width = 400, height = 340, inner = width - 64;
        var title = Kit.Text("title", "", 0, 130, Theme.TitleText, width: inner);
        var picture = Entries.Picture("picture", 0, 40, 130);
        var name = Kit.Text("name", "", 0, -46, Theme.LargeText, width: inner);
        var count = Kit.Text("count", "", 0, -74, Theme.NormalText, Theme.Accent);
        var dialog = Dialogs.Frame(CaseGiftDialog.ObjectName, "", width, height);
        var take = Kit.Button("take", "ui_continue", 0, -126, 220, 48, Theme.Go, new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.CloseOk)));
        return dialog.With(new CaseGiftDialog { tx = picture.Part<EntryPicture>(), title = title.Part<Label>(), nameLabel = name.Part<Label>(), count = count.Part<Label>() })
            .Holding(title, picture, name, count, take.With(new Shortcut()));
    }
}
