using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"daily_menu": the days along the foot, the chosen gift on the stage above them.</summary>
static class DailyBonusScreen
{
    const int StripWidth = 960, StripHeight = 232, DayWidth = 92, GiftSide = 80, Foot = StripHeight + 2 * Page.Margin, NameHeight = 36;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var stage = Page.Stage(250, 250, Foot + NameHeight);
        var picture = Entries.Picture("picture", 0, (Foot + NameHeight - Page.BarHeight) / 2f, 180);
        var name = Kit.Text("gift", "", 0, Foot + NameHeight / 2, Theme.LargeText).Outlined();
        var days = Kit.At("days", -StripWidth / 2 + 12 + DayWidth / 2f, -4).With(new Grid { CellWidth = DayWidth });
        var bar = Kit.ScrollBar("bar", 0, -StripHeight / 2 + 10, StripWidth - 24, 8);
        var scroll = new ScrollView { Horizontal = true, Vertical = false, HorizontalBar = bar.Part<ScrollBar>() };
        var view = Kit.View("view", 0, 8, new Rect(-StripWidth / 2 + 10, -StripHeight / 2 + 14, StripWidth - 20, StripHeight - 22), scroll).Holding(days);
        var strip = Kit.Box("strip", 0, Page.Margin + StripHeight / 2, StripWidth, StripHeight).Holding(view, bar);
        SceneObject take = Kit.Button("take", "ui_daily_take", 0, 0, 230, 60, Theme.Go), next = Kit.Button("next", "ui_continue", 0, 0, 230, 60, Theme.Go);
        var vip = Kit.Button("vip", "ui_daily_vip", 0, 64, 230, 44, Theme.Accent);
        var menu = new DailyBonusMenu
        {
            scroll = scroll, grid = days.Part<Grid>(), prefabItemDaily = new Template(Day()),
            button = take, buttonVIP = vip, next = next,
            stage = stage.GetBelow<StageRoom>()!, picture = picture.Part<EntryPicture>(), giftName = name.Part<Label>(),
        };
        take.Part<Button>().Clicked.Add(menu, nameof(DailyBonusMenu.onTakeClick));
        vip.Part<Button>().Clicked.Add(menu, nameof(DailyBonusMenu.GoToVIP));
        next.Part<Button>().Clicked.Add(menu, nameof(DailyBonusMenu.onNextClick));
        foreach (var button in (SceneObject[])[take, next]) button.Add(new Shortcut());
        return Page.Build(DailyBonusMenu.PageName,
            stage,
            Kit.At("centre", 0, 0).Holding(picture),
            Kit.At("foot", Pivot.Bottom, 0, 0, strip, name),
            Kit.At("title", Pivot.TopLeft, Page.Margin, -Page.BarHeight - Page.Margin,
                Kit.Box("box", 0, 0, 262, 106, pivot: Pivot.TopLeft),
                Kit.Text("text", "ui_daily", 16, -28, Theme.TitleText, pivot: Pivot.Left),
                Kit.Paragraph("note", "ui_daily_note", 16, -54, 230)),
            Kit.At("right", Pivot.BottomRight, -115 - Page.Margin, Foot + 40, take, next, vip)).With(menu);
    }

    static SceneObject Day()
    {
        var day = Kit.At("day", 0, 0);
        var label = Kit.Text("day", "", 0, 96, Theme.SmallText - 1, Theme.QuietText, width: DayWidth - 6);
        var current = Kit.Box("current", 0, 4, DayWidth - 2, 204, Theme.Accent, depth: 8, sprite: "frame");
        SceneObject normal = Gift("normal", 42, forVip: false), vip = Gift("vip", -46, forVip: true);
        return day.Holding(label, current, normal, vip).With(new DailyItem
        {
            labelDay = label.Part<Label>(), normal = normal.Part<DailyReward>(), vip = vip.Part<DailyReward>(), current = current,
        });
    }

    static SceneObject Gift(string name, float y, bool forVip)
    {
        const int pictureSide = 56;
        var face = forVip ? Color.Lerp(Theme.Raised, Theme.Accent, 0.22f) : Theme.Raised;
        var gift = Kit.Box(name, 0, y, GiftSide, GiftSide, face, depth: 1);
        var picture = Entries.Picture("picture", 0, 4, pictureSide, 2);
        var count = Kit.Text("count", "", GiftSide / 2f - 6, -GiftSide / 2f + 12, Theme.SmallText - 1, pivot: Pivot.Right, depth: 4);
        var taken = Kit.Icon("ok", "check", 0, 2, 44, 44, Theme.Go, 6);
        var past = Kit.Box("mask", 0, 0, GiftSide, GiftSide, GameTheme.Night.WithAlpha(0.6f), depth: 5, sprite: "flat");
        gift.Parts.Add([picture, count, taken, past]);
        var reward = new DailyReward { ico = picture.Part<EntryPicture>(), countLabel = count.Part<Label>(), ok = taken, mask = past };
        if (forVip)
        {
            reward.lockedVIP = Kit.Icon("locked", "lock", GiftSide / 2f - 14, GiftSide / 2f - 12, 18, 18, Theme.Accent, 4);
            gift.Parts.Add([Kit.Text("vip", "VIP", 6 - GiftSide / 2f, GiftSide / 2f - 11, 12, Theme.Accent, Pivot.Left, depth: 4), reward.lockedVIP]);
        }
        var button = new Button { Style = Theme.QuietButton(face) };
        button.Clicked.Add(reward, nameof(DailyReward.onClick));
        return gift.With(new HitBox(), button, new ClickSound(), reward);
    }
}
