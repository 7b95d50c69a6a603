using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"inventory_menu": weapons at the left of the figure that carries them, items at its right, the three rows above.</summary>
static class EquipScreen
{
    const int WeaponsWidth = 300, ItemsWidth = 280, Pad = 16, SetHeight = 40, HeroSide = 68;

    /// <summary>What each quick slot takes, and the key that it has in a battle.</summary>
    static readonly (SlotKind Kind, string Name, string Key)[] slots =
    [
        (SlotKind.GUN, "ui_slot_gun", "1"), (SlotKind.PISTOL, "ui_slot_pistol", "2"), (SlotKind.MELEE, "ui_slot_melee", "3"),
        (SlotKind.EXPLOSIVE, "ui_slot_throw", "G"), (SlotKind.ANY, "ui_slot_item", "5"), (SlotKind.ANY, "ui_slot_item", "6"),
        (SlotKind.SPEC, "ui_slot_special", "Q"), (SlotKind.SPEC, "ui_slot_special", "8"),
    ];

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        const int weapons = 3, sets = 3;
        const int weaponHeight = (Page.Height - SetHeight - 3 * Pad) / weapons, itemHeight = (Page.Height - 2 * Pad + 8) / 5;
        var stage = Page.Stage(WeaponsWidth, ItemsWidth, Page.Margin + HeroSide);
        var cards = slots.Select((slot, number) => number < weapons
            ? Card(slot.Kind, slot.Name, slot.Key, Page.Height / 2f - SetHeight - 2 * Pad - weaponHeight * (number + 0.5f), WeaponsWidth - 2 * Pad, weaponHeight - 8)
            : Card(slot.Kind, slot.Name, slot.Key, Page.Height / 2f - Pad - itemHeight * (number - weapons + 0.5f) + 4, ItemsWidth - 2 * Pad, itemHeight - 8)).ToArray();
        var row = Kit.At("sets", 0, Page.Height / 2f - Pad - SetHeight / 2f)
            .Holding([.. Enumerable.Range(0, sets).Select(set => Set(set, (set - 1) * (WeaponsWidth - 2 * Pad) / 3f, (WeaponsWidth - 2 * Pad) / 3))]);
        var face = Entries.Picture("face", 0, 0, HeroSide - 8);
        var menu = new EquipMenu
        {
            stage = stage.GetBelow<StageRoom>()!, filters = [.. cards.Select(card => card.Part<SlotItem>())], charSlot = face.Part<EntryPicture>(),
        };
        return Page.Build(EquipMenu.PageName, stage, Hero(menu, face),
            Page.Side("weapons", Pivot.Left, WeaponsWidth, [row, .. cards[..weapons]]), Page.Side("items", Pivot.Right, ItemsWidth, cards[weapons..])).With(menu);
    }

    /// <summary>Below the figure: who it is, between two arrows that turn it.</summary>
    static SceneObject Hero(EquipMenu menu, SceneObject face)
    {
        const int arrow = 40, step = (HeroSide + arrow) / 2 + 10;
        var slot = Kit.Button("hero", "", 0, 0, HeroSide, HeroSide, Theme.Raised, new Callback(menu, nameof(EquipMenu.onCharClick)));
        return Kit.At("figure", Pivot.Bottom, (WeaponsWidth - ItemsWidth) / 2f, Page.Margin + HeroSide / 2f, slot.With(new Hint { Text = "ui_skins_and_clothes" }).Holding(face),
            Kit.IconButton("turn left", "left", -step, 0, arrow, Theme.Raised, new Callback(menu, nameof(EquipMenu.CharLeft))),
            Kit.IconButton("turn right", "right", step, 0, arrow, Theme.Raised, new Callback(menu, nameof(EquipMenu.CharRight))));
    }

    static SceneObject Set(int number, float x, int width)
    {
        var tab = Kit.Tab($"set {number}", "", "quick slots", x, 0, width, SetHeight);
        return tab.With(new SetItem { index = number, setLabel = tab.Child("text")!.Part<Label>() });
    }

    /// <summary>A wide cell: the picture at the left, beside it what the slot is for and what lies in it.</summary>
    static SceneObject Card(SlotKind kind, string name, string key, float y, int width, int height)
    {
        var side = Math.Min(height - 12, width / 3);
        var left = -width / 2f + side + 20;
        var picture = Kit.At("picture", -width / 2f + 10 + side / 2f, 0).With(new Picture { Width = side, Height = side, Depth = 2, KeepsAspect = true });
        var use = Kit.Text("use", name, left, 12, Theme.SmallText - 1, Theme.QuietText, Pivot.Left, (int)(width / 2f - left) - 30);
        var title = Kit.Text("title", "", left, -10, pivot: Pivot.Left, width: (int)(width / 2f - left) - 12);
        var number = Kit.Text("key", key, width / 2f - 12, height / 2f - 14, Theme.SmallText - 1, Theme.QuietText, Pivot.Right);
        var count = Kit.Text("count", "", width / 2f - 12, 14 - height / 2f, Theme.SmallText, pivot: Pivot.Right);
        var rarity = Kit.Box("rarity", -width / 2f, 0, 4, height - 8, Theme.QuietText, Pivot.Left, 2, "mark");
        return Kit.Box($"slot {key}", 0, y, width, height, Theme.Raised, depth: 1).Holding(picture, use, title, number, count, rarity)
            .With(new HitBox(), new Button { Style = Theme.QuietButton(Theme.Raised) }, new ClickSound(), new SlotItem
            {
                kind = kind, id = number.Part<Label>(), tx = picture.Part<Picture>(), cnt = count.Part<Label>(), title = title.Part<Label>(),
                colorizeSprites = [rarity.Part<Sprite>()],
            });
    }
}
