using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_box", and "dialog_revarded" for the one that cannot be opened with keys.</summary>
static class BoxesScreen
{
    const int Width = 640, Height = 400, CellWidth = 136, CellHeight = 168;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var parts = OpeningParts.Build(Width, Height);
        var row = Row();
        return Dialogs.Frame(BoxesDialog.ObjectName, "", Width, Height, hasCross: true).With(new BoxesDialog
        {
            titleLabel = parts.Title.Part<Label>(), descLabel = parts.Description.Part<Label>(), btn = parts.Open, btnKey = parts.Keys.Part<KeyButton>(),
            container = row.Part<Grid>(), itemPrefab = new Template(Cell()),
        }).Holding([.. parts.All, row]);
    }

    public static SceneObject Rewarded()
    {
        var parts = OpeningParts.Build(Width, Height);
        var row = Row();
        var read = Kit.Button("read", "ui_read_advice", 0, parts.Open.Transform.LocalPosition.Y, 320, 52, Theme.Go);
        var seen = Kit.Text("seen", "", 0, -112, Theme.SmallText, Theme.QuietText);
        var reset = Rows.Countdown("reset", 0, parts.Open.Transform.LocalPosition.Y, format: "ui_again_in");
        read.ActiveSelf = false;
        var menu = new RewardedBoxesDialog
        {
            titleLabel = parts.Title.Part<Label>(), descLabel = parts.Description.Part<Label>(), btn = parts.Open, btnKey = parts.Keys.Part<KeyButton>(),
            container = row.Part<Grid>(), itemPrefab = new Template(Cell()),
            resetLabel = reset.Part<Countdown>(), videoCountLabel = seen.Part<Label>(), rewardButton = read,
        };
        read.Part<Button>().Clicked.Add(menu, nameof(RewardedBoxesDialog.onRewardedButton));
        return Dialogs.Frame(RewardedBoxesDialog.ObjectName, "", Width, Height, hasCross: true).With(menu).Holding([parts.Title, parts.Description, parts.Open, parts.Keys, row, read, seen, reset]);
    }

    static SceneObject Row() => Kit.At("contents", 0, 12).With(new Grid { CellWidth = CellWidth + 8, Pivot = Pivot.Center });

    static SceneObject Cell()
    {
        var picture = Entries.Picture("picture", 0, 32, 84);
        var name = Kit.Text("name", "", 0, -21, Theme.SmallText, width: CellWidth - 12);
        var rarity = Kit.Text("rarity", "", 0, -39, Theme.SmallText - 2, width: CellWidth - 12);
        var chance = Kit.Text("chance", "", 0, -60, Theme.NormalText);
        var line = Kit.Box("line", 0, 4 - CellHeight / 2f, CellWidth - 12, 3, depth: 2, sprite: "pill");
        return Kit.Box("kind", 0, 0, CellWidth, CellHeight, Theme.Raised, depth: 1).Holding(picture, name, rarity, chance, line).With(new ItemBox
        {
            nameLabel = name.Part<Label>(), countLabel = chance.Part<Label>(), rareLabel = rarity.Part<Label>(), itemSprite = picture.Part<EntryPicture>(),
            colorireSprite = line.Part<Sprite>(),
        });
    }
}
