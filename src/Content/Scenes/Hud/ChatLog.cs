using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Left, above the health: what is said, and who comes and goes.</summary>
static class ChatLog
{
    const int Width = 300, Lines = 5, LetterHeight = 14, LineGap = 5;

    public static SceneObject Build()
    {
        var label = new Label
        {
            Size = LetterHeight, Spacing = new Vector2(0, LineGap), Width = Width, Height = Lines * (LetterHeight + LineGap), Depth = 5,
            Pivot = Pivot.BottomLeft, Overflow = TextOverflow.Clamp, Effect = TextEffect.Outline,
        };
        return HudScene.Corner("log", Pivot.BottomLeft, HudScene.Edge + 4, 76, default, Kit.At("chat", 0, 0).With(label, new HUDChat { textLabel = label }));
    }
}
