using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

public static partial class GalleryScene
{
    static SceneObject Controls() => Page("controls", Buttons(), Choices(), Values());

    static SceneObject Buttons()
    {
        var box = Column("Buttons");
        string[] states = ["rest", "hover", "pressed", "off"];
        (string Word, Color Color)[] kinds =
            [("Options", Theme.Control), ("Start", Theme.Go), ("Leave", Theme.Danger), ("Buy", Theme.Accent)];
        foreach (var (column, state) in states.Index())
            box.Add(Kit.Text(state, state, X(column), 186, Theme.SmallText, Theme.QuietText));
        foreach (var (row, (word, color)) in kinds.Index())
        {
            var style = Theme.ButtonOf(color);
            ButtonLook[] looks = [style.Normal, style.Hover, style.Pressed, style.Disabled];
            foreach (var (column, look) in looks.Index())
            {
                var still = Kit.Button(word, word, X(column), 156 - row * 42, 64, 36, color);
                still.Part<Button>().Style = new ButtonStyle(look, look, look, look);
                box.Add(still);
            }
        }
        box.Add(Kit.Button("play", "PLAY", 0, -44, Inner, 72, Theme.Go));
        box.Add(Kit.Button("long", "A caption longer than its button", -70, -110, 132, 44));
        box.Add(Kit.Button("russian", "Захват флага", 70, -110, 132, 44));
        string[] icons = ["left", "right", "up", "down", "plus", "minus", "check", "cross"];
        for (var i = 0; i < icons.Length; i++) box.Add(Kit.IconButton(icons[i], icons[i], -116 + i % 4 * 46, -160 - i / 4 * 46, 40));
        box.Add(Kit.IconButton("close", "cross", 82, -160, 40, Theme.Danger));
        box.Add(Kit.IconButton("small", "cross", 122, -160, 28));
        var off = Kit.Button("off", "Sold", 99, -206, 74, 40);
        off.Part<Button>().IsEnabled = false;
        box.Add(off);
        return box;

        static float X(int column) => -104 + column * 69;
    }

    static SceneObject Choices()
    {
        var box = Column("Choices");
        box.Add(Kit.Choice("ffa", "Free for all", "10 players, 5 minutes", "mode", 0, 168, Inner, on: true));
        box.Add(Kit.Choice("teams", "Teams", "Blue against red", "mode", 0, 106, Inner));
        box.Add(Kit.Choice("flag", "Захват флага", "Принеси чужой домой", "mode", 0, 44, Inner));
        box.Add(Kit.Check("sound", "Sound", -120, -12, 120, on: true));
        box.Add(Kit.Check("music", "Музыка", 16, -12, 120));
        var off = Kit.Check("off", "Not for guests", -120, -50, 240, on: true);
        off.Part<Button>().IsEnabled = false;
        box.Add(off);
        box.Add(Kit.Text("rare title", "Rarity", Left, -94, Theme.SmallText, Theme.QuietText, Pivot.Left));
        string[] names = ["Standard", "Rare", "Legend", "Secret"];
        for (var i = 0; i < names.Length; i++)
        {
            var card = Kit.Box(names[i], -103.5f + i * 69, -142, 65, 60, Theme.Raised, depth: 1);
            card.Add(Kit.Icon("gem", "circle", 0, 10, 24, 24, RarityOf(i), 2));
            card.Add(Kit.Text("text", names[i], 0, -16, Theme.SmallText - 1, RarityOf(i), width: 61));
            box.Add(card);
        }
        for (var i = 0; i < 5; i++) box.Add(QuickSlot(i));
        return box;
    }

    /// <summary>A quick slot. The first one is chosen; the further to the right, the longer until it can be used again.</summary>
    static SceneObject QuickSlot(int place)
    {
        const int side = 48;
        var key = $"{place + 1}";
        var slot = Kit.Box("slot " + key, -110 + place * 55, -204, side, side, Theme.Sunk, depth: 1, sprite: "flat");
        var cooldown = Kit.Box("cooldown", 0, 0, side, side, Theme.Backdrop, depth: 3, sprite: "flat");
        var hand = cooldown.Part<Sprite>();
        (hand.Fill, hand.FillDirection) = (place / 4f, FillDirection.CounterClockwise);
        slot.Add(Kit.Icon("item", place % 2 == 0 ? "plus" : "ring", 0, 0, 26, 26, Theme.Text, 2));
        slot.Add(cooldown);
        slot.Add(Kit.Text("key", key, -18, 15, 12, Theme.QuietText, depth: 4));
        if (place == 0) slot.Add(Kit.Box("frame", 0, 0, side, side, Theme.Accent, depth: 4, sprite: "frame"));
        return slot;
    }

    static SceneObject Values()
    {
        var box = Column("Values");
        box.Add(Kit.Text("volume title", "Volume", Left, 180, Theme.SmallText, Theme.QuietText, Pivot.Left));
        var percent = Kit.Text("percent", "", Right, 180, Theme.SmallText, pivot: Pivot.Right);
        var slider = Kit.Slider("volume", 0, 156, 260, 0.65f);
        slider.Add(new SliderValue { label = percent.Part<Label>() });
        box.Add(percent);
        box.Add(slider);
        box.Add(Kit.Text("level title", "Level 7", Left, 120, Theme.SmallText, Theme.QuietText, Pivot.Left));
        box.Add(Kit.Text("level", "340 / 550", Right, 120, Theme.SmallText, Theme.QuietText, Pivot.Right));
        box.Add(Kit.Bar("progress", 0, 100, Inner, 14, value: 0.62f));
        box.Add(Kit.Bar("health", -70, 74, 132, 14, Theme.Go, 0.92f));
        box.Add(Kit.Bar("low", 70, 74, 132, 14, Theme.Danger, 0.06f));
        box.Add(Kit.Bar("thin", 0, 54, Inner, 6, Theme.Accent, 0.35f));
        box.Add(Kit.Input("name", "Your name", 0, 14, Inner));
        var typed = Kit.Input("typed", "", 0, -40, Inner);
        typed.Part<TextInput>().Value = "Отто, the fastest of them all and more";
        box.Add(typed);
        var secret = Kit.Input("secret", "Password", 0, -94, Inner);
        var input = secret.Part<TextInput>();
        (input.Secret, input.Value) = (true, "sesame");
        box.Add(secret);
        box.Add(Kit.Paragraph("note", "Shift and the arrows mark letters, Ctrl C and Ctrl V copy them.", Left, -128, Inner));
        box.Add(Kit.Button("save", "Save", 70, -200, 132, 44, Theme.Accent));
        box.Add(Kit.Button("cancel", "Cancel", -70, -200, 132, 44));
        return box;
    }
}
