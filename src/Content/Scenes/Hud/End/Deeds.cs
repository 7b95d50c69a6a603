using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What the player did and was rewarded for, under its heading.</summary>
static class Deeds
{
    const int Height = 50, PictureSide = 36;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(float x, float y, int most)
    {
        var grid = new Grid { CellHeight = Height, Arrangement = Arrangement.Columns };
        var heading = Kit.Text("won", "", 0, 0, color: Theme.QuietText, pivot: Pivot.Left);
        var list = Kit.At("list", PictureSide / 2, -Height + 8).With(grid, new DeedList
        {
            grid = grid, bonusItemTemplate = new Template(Deed()), most = most, heading = heading.Part<Label>(),
        });
        return Kit.At("deeds", x, y).Holding(heading, list);
    }

    static SceneObject Deed()
    {
        var picture = Kit.At("picture", 0, 0).With(new Picture { Width = PictureSide, Height = PictureSide, Depth = 3, KeepsAspect = true });
        var text = Kit.Text("text", "", 30, 0, Theme.SmallText, pivot: Pivot.Left);
        return Kit.At("deed", 0, 0).Holding(picture, text).With(new BonusItem { tx = picture.Part<Picture>(), label = text.Part<Label>() });
    }
}
