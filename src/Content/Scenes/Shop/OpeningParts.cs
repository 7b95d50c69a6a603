using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What the dialogs of cases and boxes have in common: name, description, the keys that the player has, and the buttons that open.</summary>
sealed record OpeningParts(SceneObject Title, SceneObject Description, SceneObject Open, SceneObject Keys, SceneObject Counter)
{
    static Theme Theme => Theme.Current;

    public static OpeningParts Build(int width, int height)
    {
        const int buttonWidth = 260, buttonHeight = 52;
        var inner = width - 64;
        var foot = -height / 2f + 24 + buttonHeight / 2f;
        var open = Kit.Button("open_it", "ui_open", 0, foot, buttonWidth, buttonHeight, Theme.Go);
        open.Add(new Shortcut());
        var keys = PriceButtons.Keys("open_with_keys", 0, foot, buttonWidth, buttonHeight, text: "ui_open", color: Theme.Go);
        open.ActiveSelf = keys.ActiveSelf = false;           // until it is known which of them is needed
        return new(
            Kit.Text("title", "", 0, height / 2f - 36, Theme.TitleText, width: inner - 160),
            Kit.Text("description", "", 0, height / 2f - 66, Theme.SmallText, Theme.QuietText, width: inner),
            open, keys,
            KeysHeld(width / 2f - 92, height / 2f - 36));
    }

    public SceneObject[] All => [Title, Description, Open, Keys, Counter];

    /// <summary>A <see cref="KeyCounter"/>.</summary>
    public static SceneObject KeysHeld(float x, float y)
    {
        const int side = 26;
        var picture = Entries.Picture("key", 0, 0, side, 2);
        var count = Kit.Text("count", "", side / 2f + 8, 0, pivot: Pivot.Left);
        return Kit.At("keys held", x, y).With(new KeyCounter { label = count.Part<Label>(), picture = picture.Part<EntryPicture>() }, new HitBox { Size = new(80, side) }, new Hint { Text = "ui_keys_hint" })
            .Holding(picture, count);
    }
}
