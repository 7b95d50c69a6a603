using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What is given for reading a piece of advice.</summary>
static class VideoDialogs
{
    const int CellSide = 96;

    static Theme Theme => Theme.Current;

    /// <summary>"dialog_video".</summary>
    public static SceneObject Ladder()
    {
        const int width = 600, height = 330, step = CellSide + 12;
        var turns = Enumerable.Range(0, 5).Select(number => Turn((number - 2) * step)).ToArray();
        var progress = Kit.Bar("progress", 0, -34, 5 * step - 12, 8);
        var take = Kit.Button("take", "ui_read_advice", 130, 50 - height / 2, 240, 52, Theme.Go);
        var menu = new RevarderVideoDialog { take = take, progress = progress.Part<ProgressBar>(), turns = [.. turns.Select(turn => turn.Part<UICheckItem>())] };
        take.Part<Button>().Clicked.Add(menu, nameof(RevarderVideoDialog.onVideoClick));
        var dialog = Dialogs.Frame(RevarderVideoDialog.ObjectName, "ui_video_ladder", width, height).With(menu);
        return dialog.Holding(turns).Holding(progress, Kit.Text("note", "ui_video_ladder_note", 0, -58, Theme.SmallText, Theme.QuietText, width: width - 60), Later(dialog, -130, 50 - height / 2).With(new Shortcut()), take);
    }

    static SceneObject Turn(float x)
    {
        var picture = Entries.Picture("picture", 0, 6, CellSide - 26);
        var count = Kit.Text("count", "", CellSide / 2f - 8, 14 - CellSide / 2f, Theme.SmallText, pivot: Pivot.Right);
        var check = Kit.Icon("check", "check", 0, 0, 52, 52, Theme.Go, 8);
        return Kit.Box("turn", x, 26, CellSide, CellSide, Theme.Raised, depth: 1).Holding(picture, count, check)
            .With(new UICheckItem { item = picture.Part<Picture>(), label = count.Part<Label>(), check = check.Part<Sprite>() });
    }

    /// <summary>"dialog_video_items".</summary>
    public static SceneObject Choice()
    {
        const int width = 460, height = 320, buttonWidth = 190;
        var gifts = FastInventar.ParseMultiple(Table.Read("values")["video choice"]["value"], hasCount: true);
        var menu = new MainVideoDialog { items = [], giveItemIds = [.. gifts.Select(gift => gift.fi.Num)], giveItemCnt = [.. gifts.Select(gift => gift.cnt)] };
        var rows = gifts.Select((_, number) => Thing((number - (gifts.Length - 1) / 2f) * (buttonWidth + 16), buttonWidth, new Callback(menu, nameof(MainVideoDialog.onItemClick)))).ToArray();
        menu.items = [.. rows.Select(row => row.Part<BonusItem>())];
        var dialog = Dialogs.Frame(MainVideoDialog.ObjectName, "ui_video_choice", width, height).With(menu);
        return dialog.Holding(rows).Holding(Later(dialog, 0, 44 - height / 2));
    }

    static SceneObject Thing(float x, int width, Callback click)
    {
        var picture = Entries.Picture("picture", 0, 16, 84);
        var name = Kit.Text("name", "", 0, -46, Theme.SmallText, width: width - 16);
        var button = new Button { Style = Theme.QuietButton(Theme.Raised) };
        button.Clicked.Add(click);
        return Kit.Box("thing", x, 12, width, 140, Theme.Raised, depth: 1).Holding(picture, name)
            .With(new HitBox(), button, new ClickSound(), new BonusItem { tx = picture.Part<Picture>(), label = name.Part<Label>() });
    }

    /// <summary>"dialog_video_gold"; it leads to the others too.</summary>
    public static SceneObject Money()
    {
        const int width = 440, height = 330, inner = width - 64, step = 58;
        var menu = new VideoGoldDialog();
        var dialog = Dialogs.Frame(VideoGoldDialog.ObjectName, "ui_earn_money", width, height).With(menu);
        return dialog.Holding(
            Kit.Button("ladder", "ui_video_ladder", 0, 62, inner, 50, Theme.Go, new Callback(menu, nameof(VideoGoldDialog.onMore), RevarderVideoDialog.ObjectName)),
            Kit.Button("choice", "ui_video_items", 0, 62 - step, inner, 50, Theme.Raised, new Callback(menu, nameof(VideoGoldDialog.onMore), MainVideoDialog.ObjectName)),
            Kit.Button("money", "ui_video_money", 0, 62 - 2 * step, inner, 50, Theme.Raised, new Callback(menu, nameof(VideoGoldDialog.onBank))),
            Later(dialog, 0, 40 - height / 2));
    }

    static SceneObject Later(SceneObject dialog, float x, float y) =>
        Kit.Button("later", "ui_close", x, y, 180, 48, click: new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.OnEscape)));
}
