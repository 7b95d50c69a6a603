using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What the player did and was rewarded for, under its heading.</summary>
static class Deeds
{
    const int Width = 220, Height = 34, PictureSide = 36, Top = -16;

    static Theme Theme => Theme.Current;

    /// <param name="rows">So many at once; the others are on further pages.</param>
    public static SceneObject Build(float x, float y, int rows)
    {
        var heading = Kit.Text("won", "", 0, 0, color: Theme.QuietText, pivot: Pivot.Left);
        var list = PagedList.Build("list", Width / 2, Top - rows * (Height + 16) / 2, new(Width, Height), 1, rows);
        var view = list.Child("view")!;
        view.Part<Panel>().Depth = BattleMenus.Depth + 1;
        return Kit.At("deeds", x, y).Holding(heading, list).With(new DeedList
        {
            pages = view.Part<PagePanel>(), bonusItemTemplate = new Template(Deed()), heading = heading.Part<Label>(),
        });
    }

    static SceneObject Deed()
    {
        var picture = Kit.At("picture", 0, 0).With(new Picture { Width = PictureSide, Height = PictureSide, Depth = 3, KeepsAspect = true });
        var text = Kit.Text("text", "", 30, 0, Theme.SmallText, pivot: Pivot.Left);
        return Kit.At("deed", 0, 0).Holding(picture, text).With(new BonusItem { tx = picture.Part<Picture>(), label = text.Part<Label>() });
    }
}
