using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What a dead player sees: who killed him, with what, and how much health that one had left; above it the seconds until he is back.</summary>
static class DeathScreen
{
    const int Width = 432, Height = 132, ModuleSide = 28;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var tab = Kit.At("death", Pivot.Bottom, 0, HudScene.Edge + Height / 2);
        tab.ActiveSelf = false;
        var card = Card();
        var sets = Enumerable.Range(0, 3).Select(Set).ToArray();
        return tab.Holding([card, .. sets]).With(new HUDDeadTab
        {
            killerMenuInfo = card.Part<KillerMenuInfo>(), Sets = [.. sets.Select(set => set.Part<SetItem>())],
        });
    }

    /// <summary>At the card's right, one below the other: its name and its main weapon.</summary>
    static SceneObject Set(int number)
    {
        const int width = 136, height = 40, step = (Height - height) / 2;
        var mark = Kit.Box("mark", 0, 0, width, height, Theme.Accent, depth: 4, sprite: "frame");
        var name = Kit.Text("name", "", 10 - width / 2, 1, Theme.SmallText, pivot: Pivot.Left, width: 58);
        var weapon = Entries.Picture("weapon", width / 2 - 32, 0, 36);
        return Kit.Box($"set {number}", (Width + width) / 2 + 10, step * (1 - number), width, height, Theme.Raised)
            .With(new HitBox(), new Button(), new Toggle { Mark = mark, Group = "quick slots" }, new ClickSound(),
                new SetItem { index = number, setLabel = name.Part<Label>(), tx = [weapon.Part<EntryPicture>()] })
            .Holding(name, weapon, mark);
    }

    /// <summary>"Back in 3": it stands whatever killed the player.</summary>
    public static SceneObject Countdown()
    {
        var seconds = Kit.Text("seconds", "", 0, 0, Theme.HugeText).Outlined();
        return Kit.At("respawn", Pivot.Bottom, 0, HudScene.Edge + Height + 32, seconds.With(new HUDValue { lable = seconds.Part<Label>() }));
    }

    static SceneObject Card()
    {
        const int left = -Width / 2 + 16, right = Width / 2 - 16;
        var rank = Picture("rank", left + 22, 22, 44);
        var nick = Kit.Text("name", "", left + 54, 34, Theme.LargeText, Theme.Danger, Pivot.Left, 150);
        var level = Kit.Text("level", "", left + 54, 10, Theme.SmallText, Theme.QuietText, Pivot.Left, 150);
        var health = Kit.Text("health", "", left + 54, -9, Theme.SmallText, pivot: Pivot.Left, width: 150);
        var tally = Kit.Text("tally", "", left, -42, Theme.NormalText, pivot: Pivot.Left, width: 200);
        var ground = Kit.Box("ground", right - 84, 14, 168, 84, Theme.Control, sprite: "flat", depth: 1);
        var weapon = Picture("weapon", right - 84, 26, 60);
        var name = Kit.Text("weapon name", "", right - 84, -12, 14, width: 160);
        var rarity = Kit.Box("rarity", right - 84, -25, 156, 3, Theme.QuietText, depth: 2, sprite: "pill");
        var parts = Enumerable.Range(0, WeaponScript.SetupSlots - 1).Select(slot => Picture($"part {slot}", PartX(slot), -46, ModuleSide)).ToArray();
        var lines = parts.Select((_, slot) => Kit.Box($"rarity {slot}", PartX(slot), -62, ModuleSide - 4, 2, Theme.QuietText, depth: 2, sprite: "mark")).ToArray();
        var killer = Kit.At("killer", 0, 0).Holding([rank, nick, level, health, tally, ground, weapon, name, rarity, .. parts, .. lines]);
        var mishap = Kit.Text("mishap", "", 0, 0, Theme.LargeText, width: Width - 32);
        return Kit.Box("card", 0, 0, Width, Height).Holding(killer, mishap).With(new KillerMenuInfo
        {
            killer = killer, mishap = mishap.Part<Label>(),
            killerNick = nick.Part<Label>(),
            killerHP = health.Part<Label>(),
            killerLvl = level.Part<Label>(),
            killerWeaponName = name.Part<Label>(),
            YouVersuskillerLabel = tally.Part<Label>(),
            killerRank = rank.Part<Picture>(),
            killerWeaponTx = weapon.Part<Picture>(),
            killerWeaponRareSprite = rarity.Part<Sprite>(),
            killerWeaponModulesTx = [.. parts.Select(part => part.Part<Picture>())],
            killerWeaponModulesRareSprite = [.. lines.Select(line => line.Part<Sprite>())],
        });

        static float PartX(int slot) => right - 152 + slot * 34;
    }

    static SceneObject Picture(string name, float x, float y, int side) =>
        Kit.At(name, x, y).With(new Picture { Width = side, Height = side, Depth = 3, KeepsAspect = true });
}
