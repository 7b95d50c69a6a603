using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_buystartset".</summary>
static class BuyStartSetScreen
{
    const int Width = 520, Inner = Width - 64, RowHeight = 64, Sets = 3;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var rows = Enumerable.Range(0, Sets).Select(Set).ToArray();
        SceneObject take = PriceButtons.Keys("take_set", 0, -112, Inner, 50, text: "ui_take_along", color: Theme.Go), play = Kit.Button("play_without", "ui_play_without_set", 0, -168, Inner, 44);
        play.With(new ToggleButton { onStyle = Theme.ButtonOf(Theme.Go) }, new Shortcut());
        var menu = new BuyStartSetDialog
        {
            keyButton = take.Part<KeyButton>(), setItems = [.. rows.Select(row => row.Part<SetItem>())],
            playButton = play.Part<ToggleButton>(), playKey = play.Part<Shortcut>(),
        };
        take.Part<Button>().Clicked.Add(menu, nameof(BuyStartSetDialog.OnChangeSet));
        play.Part<Button>().Clicked.Add(menu, nameof(BuyStartSetDialog.OnPlay));
        return Dialogs.Frame(BuyStartSetDialog.ObjectName, "ui_take_set", Width, 440, hasCross: true).With(menu).Holding([.. rows, take, play]);
    }

    static SceneObject Set(int number)
    {
        const int side = RowHeight - 16;
        var row = Kit.Choice($"set {number}", "", "", "starting set", 0, 124 - number * (RowHeight + 8), Inner, RowHeight);
        var pictures = Enumerable.Range(0, GameParamsScript.SharedSlots).Select(slot => Entries.Picture($"slot {slot}", 120 - Inner / 2f + slot * (side + 6), 0, side)).ToArray();
        row.Child("title")!.Part<Label>().Width = 80;
        return row.Holding(pictures).With(new SetItem { index = number, setLabel = row.Child("title")!.Part<Label>(), tx = [.. pictures.Select(picture => picture.Part<EntryPicture>())] });
    }
}
