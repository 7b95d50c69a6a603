using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The menu's short questions and good news.</summary>
static class SmallDialogs
{
    static Theme Theme => Theme.Current;

    /// <summary>"dialog_name": asks a newcomer for his name. It stays until he has one.</summary>
    public static SceneObject Name()
    {
        const int width = 440, inner = width - 64;
        var input = Kit.Input("nickname", "ui_name_placeholder", 0, 4, inner);
        var apply = Kit.Button("apply", "ui_name_apply", 0, -62, inner, 50, Theme.Go);
        var menu = new NameDialog { nickname = input.Part<TextInput>(), applyBtn = apply.Part<Button>() };
        menu.nickname.Limit = 20;
        menu.nickname.Submitted.Add(menu, nameof(NameDialog.onApply));
        menu.applyBtn.Clicked.Add(menu, nameof(NameDialog.onApply));
        var dialog = Dialogs.Frame("dialog_name", "ui_name_title", width, 250);
        dialog.Part<ModalChild>().closeOnEsc = false;
        return dialog.With(menu).Holding(input, apply, Kit.Text("note", "ui_name_note", 0, 48, Theme.SmallText, Theme.QuietText, width: inner));
    }

    /// <summary>"dialog_levelup".</summary>
    public static SceneObject NewLevel()
    {
        const int width = 400, height = 320, badgeSide = 96;
        var level = Kit.Text("level", "", 0, 96, Theme.HugeText, Theme.Accent, width: width - 40);
        var badge = Kit.At("rank", 0, 18).With(new Picture { Width = badgeSide, Height = badgeSide });
        var gift = PriceButtons.Money("gift", 0, -54, 160, 40);
        (gift.Part<PriceButton>().payable, gift.Part<PriceButton>().dear) = (Theme.QuietButton(Theme.Raised), null);        // it is given, not asked
        gift.Get<Button>()?.Enabled = false;
        var menu = new NewLevelDialog { level = level.Part<Label>(), rank = badge.Part<Picture>(), gift = gift.Part<PriceButton>() };
        var next = Kit.Button("continue", "ui_continue", 0, -112, width - 64, 50, Theme.Go, new Callback(menu, nameof(NewLevelDialog.onContinueClick)));
        return Dialogs.Frame("dialog_levelup", "", width, height).With(menu).Holding(level, badge, gift, next.With(new Shortcut()));
    }

    /// <summary>"dialog_bonus_day".</summary>
    public static SceneObject BonusDay()
    {
        const int width = 620, height = 400, step = 112, side = 100;
        var prize = Entries.Picture("prize", -210, 96, 110);
        var tip = Kit.Text("tip", "", 70, 130, Theme.NormalText, width: 400);
        tip.Part<Label>().Height = 2 * Theme.LargeText;
        var parts = Enumerable.Range(0, 5).Select(number => Puzzle($"part {number}", -100 + number * 62, 66)).ToArray();
        var progress = Kit.Bar("progress", 0, 18, width - 64, 8);
        var prices = Enumerable.Range(0, 5).Select(day => PriceButtons.Money($"day {day}", (day - 2) * step, -36, side, 60)).ToArray();
        var marks = Enumerable.Range(0, 5).Select(day => Kit.Box($"today {day}", (day - 2) * step, -36, side + 8, 68, Theme.Accent, depth: 6, sprite: "frame")).ToArray();
        var tell = Kit.Check("tell", "social_tell_friends", 44 - width / 2, -100, 300);
        var menu = new BonusDayDialog
        {
            tip = tip.Part<Label>(), viral = tell.Part<Toggle>(), nextpart = parts[0].Part<BonusBox>(), parts = [.. parts[1..].Select(part => part.Part<BonusBox>())],
            bonusbox = [.. prices.Select(price => price.Part<PriceButton>())], days = marks, progress = progress.Part<ProgressBar>(), prizeTx = prize.Part<EntryPicture>(),
        };
        var take = Kit.Button("take", "ui_daily_take", 0, 42 - height / 2f, 240, 50, Theme.Go, new Callback(menu, nameof(BonusDayDialog.onTakeClick)));
        return Dialogs.Frame("dialog_bonus_day", "", width, height).With(menu).Holding(prize, tip, progress, tell, take.With(new Shortcut())).Holding([.. parts, .. prices, .. marks]);
    }

    static SceneObject Puzzle(string name, float x, float y)
    {
        SceneObject unknown = Kit.Text("unknown", "?", 0, 0, Theme.LargeText, Theme.QuietText), found = Kit.Text("found", "", 0, 0, Theme.LargeText, Theme.Accent);
        return Kit.Box(name, x, y, 52, 52, Theme.Raised, depth: 1).Holding(unknown, found).With(new BonusBox { label = unknown.Part<Label>(), found = found.Part<Label>() });
    }

    /// <summary>"dialog_rateapp".</summary>
    public static SceneObject Rate()
    {
        const int width = 440, buttonWidth = 180;
        var no = Kit.Button("no", "ui_rate_no", -96, -40, buttonWidth);
        var yes = Kit.Button("yes", "ui_rate_yes", 96, -40, buttonWidth, color: Theme.Go);
        var menu = new RateappDialog { NObutton = no.Part<Button>(), YESbutton = yes.Part<Button>() };
        foreach (var button in (Button[])[menu.NObutton, menu.YESbutton]) button.Clicked.Add(menu, nameof(RateappDialog.onRateClick));
        return Dialogs.Frame("dialog_rateapp", "ui_rate_title", width, 200).With(menu).Holding(no, yes);
    }

    /// <summary>"dialog_stats".</summary>
    public static SceneObject Stats()
    {
        const int width = 400, height = 300, inner = width - 64, step = 34;
        var name = Kit.Text("name", "", 0, height / 2 - 36, Theme.TitleText, width: inner);
        var lines = new[] { "ui_level", "ui_stata_kills", "ui_stata_dead", "ui_statacompet_kd" }.Index()
            .Select(line => Rows.Fact(line.Item, 0, 66 - line.Index * step, inner)).ToArray();
        var values = Array.ConvertAll(lines, line => line.Children[^1].Part<Label>());
        var dialog = Dialogs.Frame(StatsDialog.ObjectName, "", width, height);
        var close = Kit.Button("close", "ui_close", 0, 48 - height / 2, inner, 46, click: new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.OnEscape)));
        return dialog.With(new StatsDialog { name = name.Part<Label>(), lvl = values[0], kills = values[1], dead = values[2], prc = values[3] })
            .Holding(name, close.With(new Shortcut())).Holding(lines);
    }

    /// <summary>"dialog_advice": ten seconds about the game, for which something was promised.</summary>
    public static SceneObject Advice()
    {
        const int width = 520, height = 280, inner = width - 64;
        var text = Kit.Text("advice", "", 0, 36, Theme.LargeText, width: inner);
        text.Part<Label>().Height = 3 * Theme.TitleText;
        var bar = Kit.Bar("bar", 0, -34, inner, 10);
        var left = Kit.Text("left", "", 0, -54, Theme.SmallText, Theme.QuietText);
        var dialog = Dialogs.Frame(AdviceCard.ObjectName, "ui_advice_title", width, height);
        var close = Kit.Button("close", "ui_close", 0, -100, 200, 44, click: new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.OnEscape)));
        var haste = new Shortcut { Enabled = false };
        close.With(haste, new Shortcut { Key = Key.Escape });          // a lost battle hears no Escape
        var card = new AdviceCard { advice = text.Part<Label>(), left = left.Part<Label>(), bar = bar.Part<ProgressBar>(), key = haste };
        return dialog.With(card).Holding(text, bar, left, close);
    }

    /// <summary>"dialog_connect": others are being looked for; closing it gives up.</summary>
    public static SceneObject Connecting()
    {
        const int width = 400;
        var dialog = Dialogs.Frame("dialog_connect", "ui_looking_for_players", width, 230);
        var cancel = new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.OnEscape));
        return dialog.Holding(Spinner.Sign(), Kit.Button("cancel", "dialog_cancel", 0, -72, 200, 44, click: cancel));
    }
}
