using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// The lines of the chat at the left, above the health: what is said, and who comes and goes. They make room for the line that the player
/// types.
/// </summary>
static class ChatLog
{
    const int Width = 300, Lines = 5, LetterHeight = 14, LineGap = 5, Height = Lines * (LetterHeight + LineGap), InputHeight = 32;
    const int Left = HudScene.Edge + 4, Bottom = 76;

    public static SceneObject Build()
    {
        var label = new Label
        {
            Size = LetterHeight, Spacing = new Vector2(0, LineGap), Width = Width, Height = Height, Depth = 5,
            Pivot = Pivot.BottomLeft, Overflow = TextOverflow.Clamp, Effect = TextEffect.Outline,
        };
        var input = Kit.Input("say", "", Width / 2f, InputHeight / 2, Width, InputHeight);
        input.Part<TextInput>().Limit = HUDChat.LongestLine;
        input.ActiveSelf = false;
        return HudScene.Corner("log", Pivot.BottomLeft, Left, Bottom, new Vector2(Left + Width, Bottom + Height), Kit.At("lines", 0, 0).With(label), input)
            .With(new HUDChat { textLabel = label, input = input.Part<TextInput>() });
    }
}
