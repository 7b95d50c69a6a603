using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Buttons that buy something; they carry their price.</summary>
public static class PriceButtons
{
    static Theme Theme => Theme.Current;

    /// <summary>Dark, with a red price.</summary>
    public static ButtonStyle Dear
    {
        get
        {
            var slate = Theme.ButtonOf(Theme.Control);
            var red = Color.Lerp(Theme.Danger, Color.White, 0.25f);
            return slate with { Normal = slate.Normal with { Text = red }, Hover = slate.Hover with { Text = red }, Pressed = slate.Pressed with { Text = red } };
        }
    }

    /// <summary>A <see cref="PriceButton"/>: in its colour, usually green, with a coin and the price, or dark with a red one that is too high.</summary>
    /// <param name="text">What is bought, where that isn't plain.</param>
    public static SceneObject Money(string name, float x, float y, int width, int height = 48, Callback? click = null, int depth = 1, string text = "", Color? color = null)
    {
        var button = Kit.Button(name, "", x, y, width, height, color ?? Theme.Go, click, depth);
        var side = height * 2 / 5;
        var coin = Kit.Icon("coin", "circle", 0, 1, side, side, Theme.Accent, depth + 1);
        button.Add(coin);
        var price = new PriceButton
        {
            gold = coin.Part<Sprite>(),
            text = button.Children[0].Part<Label>(),
            center = true,
            payable = Theme.ButtonOf(color ?? Theme.Go),
            dear = Dear,
        };
        price.isGold = true;
        if (text != "") price.caption = Caption(button, text, depth);
        return button.With(price);
    }

    static Label Caption(SceneObject button, string text, int depth)
    {
        var caption = Kit.Text("caption", text, 0, 1, Theme.NormalText, Theme.TextOn(Theme.Go), width: button.Part<Sprite>().Width, depth: depth + 1);
        button.Add(caption);
        return caption.Part<Label>();
    }

    /// <summary>A <see cref="KeyButton"/>.</summary>
    /// <param name="text">What is bought, where that isn't plain.</param>
    public static SceneObject Keys(string name, float x, float y, int width, int height = 48, Callback? click = null, int depth = 1, string text = "", Color? color = null)
    {
        var button = Kit.Button(name, "", x, y, width, height, color, click, depth);
        var side = height * 3 / 5;
        var key = Entries.Picture("key", 0, 1, side, depth + 1);
        button.Add(key);
        var price = new KeyButton
        {
            costKeysLabel = button.Children[0].Part<Label>(), picture = key.Part<Picture>(), payable = Theme.ButtonOf(color ?? Theme.Control), dear = Dear,
        };
        if (text != "") price.caption = Caption(button, text, depth);
        return button.With(price);
    }
}
