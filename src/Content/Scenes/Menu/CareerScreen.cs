using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"career_menu": all ranks in a row over the line of the player's progress.</summary>
static class CareerScreen
{
    const int Width = 960, Height = 400, CardWidth = 140, CardHeight = 286, Gap = 10, Cell = CardWidth + Gap;
    const int LineY = -CardHeight / 2 - 22;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var left = 12 - Width / 2f;
        var cards = Kit.At("cards", left + Cell / 2f, 16).With(new Grid { CellWidth = Cell });
        var lineBg = Kit.Box("way", left, LineY + 16, 0, 12, Theme.Sunk, Pivot.Left, 1, "pill");
        var line = Kit.Box("line", left, LineY + 16, 0, 12, Theme.Accent, Pivot.Left, 2, "pill");
        var rating = Kit.Text("rating", "", 0, 0, Theme.SmallText, Theme.DarkText, depth: 6);
        var marker = Kit.Box("marker", left, LineY + 16, 46, 26, Theme.Accent, depth: 5).Holding(rating);
        var box = Strip.Build("box", 0, -Page.BarHeight / 2 - 26, Width, Height, cards, lineBg, line, marker);
        var tab = new RatingTab
        {
            strip = box.Part<CardStrip>(), grid = cards.Part<Grid>(), cardPrefab = new Template(Card().Localized()),
            lineSprite = line.Part<Sprite>(), lineBgSprite = lineBg.Part<Sprite>(), ratingMarkerLabel = rating.Part<Label>(),
        };
        return Page.Build(RatingTab.PageName,
            Kit.At("title", 0, Height / 2f + 22 - Page.BarHeight / 2).Holding(
                Kit.Box("box", 0, 0, Width, 48),
                Kit.Text("text", "ui_career", -Width / 2f + 16, 0, Theme.TitleText, pivot: Pivot.Left),
                Kit.Text("note", "ui_career_note", Width / 2f - 16, 0, Theme.SmallText, Theme.QuietText, Pivot.Right)),
            box.With(tab));
    }

    static SceneObject Card()
    {
        const int badgeSide = 72, pictureSide = 76;
        var card = Kit.Box("card", 0, 0, CardWidth, CardHeight, Theme.Raised, depth: 1);
        var top = CardHeight / 2f;
        var passed = Kit.Box("passed", 0, top - 3, CardWidth - 12, 4, Theme.Accent, depth: 2, sprite: "pill");
        var badge = Kit.At("rank", 0, top - 50).With(new Picture { Width = badgeSide, Height = badgeSide, Depth = 2, KeepsAspect = true });
        var title = Kit.Text("title", "", 0, top - 98, Theme.NormalText, width: CardWidth - 12);
        var rating = Kit.Text("rating", "", 0, top - 120, Theme.SmallText, Theme.Accent);
        var reward = Entries.Picture("reward", 0, top - 176, pictureSide);
        var count = Kit.Text("count", "", CardWidth / 2f - 12, top - 206, Theme.SmallText, pivot: Pivot.Right);
        var taken = Kit.Icon("complete", "check", 0, -top + 30, 34, 34, Theme.Go, 4);
        var take = Kit.Button("take", "ui_daily_take", 0, -top + 30, CardWidth - 16, 40, Theme.Go, depth: 3);
        return card.Holding(passed, badge, title, rating, reward, count, taken, take).With(new RatingCard
        {
            rankIc = badge.Part<Picture>(), title = title.Part<Label>(), ratingLabel = rating.Part<Label>(), rewardLabel = count.Part<Label>(),
            rewardTx = reward.Part<EntryPicture>(), activeSprite = passed, complete = taken, takePrizeButton = take.Part<Button>(),
        });
    }
}
