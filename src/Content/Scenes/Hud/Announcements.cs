using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Words over the fight: what just happened, and what the player can do here.</summary>
static class Announcements
{
    const int BelowClock = 142, AboveSlots = 92, LineHeight = 32, LargestWidth = 700;

    static Theme Theme => Theme.Current;

    /// <summary>One line of the battle's, and below it the player's rewards.</summary>
    public static SceneObject News()
    {
        var words = Kit.Text("words", "", 0, 0, 30, Theme.Accent, width: LargestWidth).Outlined();
        var plate = Kit.Box("plate", 0, 0, 0, 42, Theme.Panel.WithAlpha(0.7f), depth: -1);
        var (panel, beep) = (new Panel(), new SoundSource { Clip = Assets.Load<SoundClip>("Sounds/beep"), Spatial = false, Volume = 0.5f });
        var lines = new SystemMessages { panel = panel, label = words.Part<Label>(), plate = plate.Part<Sprite>(), beep = beep };
        var message = Kit.At("message", 0, 0).With(panel, beep, lines).Holding(plate, words);
        var list = new Grid { CellHeight = LineHeight, Arrangement = Arrangement.Columns };
        var rewards = Kit.At("rewards", 0, -32).With(list, new HUDBonus { itemTemplate = new Template(Reward()), grid = list });
        return Kit.At("news", Pivot.Top, 0, -BelowClock, message, rewards);
    }

    static SceneObject Reward()
    {
        var picture = Kit.At("picture", -14, 0).With(new Picture { Width = 28, Height = 28, Depth = 5, KeepsAspect = true });
        var text = Kit.Text("text", "", 8, 0, Theme.LargeText, Theme.Accent, Pivot.Left).Outlined();
        var line = Kit.At("reward", -60, 0).With(new BonusItem { tx = picture.Part<Picture>(), label = text.Part<Label>() });
        line.Parts.Add([picture, text]);
        return line;
    }

    /// <summary>What lies at the player's feet, with the key that takes it.</summary>
    public static SceneObject Offer()
    {
        const int keySide = 26, height = 40, width = 320;
        var text = Kit.Text("text", "", 14, 1, width: width - 70);
        var key = Kit.Box("key", -width / 2f + 24, 0, keySide, keySide, Theme.Accent, depth: 1, sprite: "flat");
        key.Add(Kit.Text("letter", "E", 0, 1, Theme.NormalText, Theme.DarkText));
        var way = Kit.Box("way", 0, 0, width, height, Theme.Accent.WithAlpha(0.35f), sprite: "flat");
        way.Part<Sprite>().Fill = 0;
        var box = Kit.Box("offer", 0, 0, width, height, depth: -1);
        box.ActiveSelf = false;
        box.Parts.Add([way, key, text]);
        return Kit.At("offers", Pivot.Bottom, 0, AboveSlots, box, Deed());
    }

    static SceneObject Deed()
    {
        var text = Kit.Text("number", "", 0, 18).Outlined();
        var bar = Kit.Bar("deed", 0, 44, 260, 12);
        bar.ActiveSelf = false;
        bar.Add(text);
        return bar.With(new HUDBar { bar = bar.Part<ProgressBar>(), label = text.Part<Label>() });
    }
}
