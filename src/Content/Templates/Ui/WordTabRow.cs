using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Places tabs side by side, each as wide as its word is in the player's language, and as the picture before it if there is one.</summary>
sealed class WordTabRow : Component
{
    /// <summary>The picture's object.</summary>
    public const string SignName = "sign";

    const int Padding = 14, SignGap = 6;

    protected override void OnEnable() => Arrange();

    [Hears(Messages.LanguageChanged)]
    void Arrange()
    {
        var left = 0f;
        foreach (var tab in Object.Children)
        {
            if (tab.Child("text")?.Get<Label>() is not { } word) continue;
            word.Object.Get<TeskLocalize>()?.OnLocalize();           // its own turn may come later
            var sign = tab.Child(SignName)?.Get<Widget>();
            var before = sign is null ? 0 : sign.Width + SignGap;
            var face = before + word.Width;
            var width = face + 2 * Padding;
            word.Transform.LocalPosition = word.Transform.LocalPosition with { X = before / 2f };
            sign?.Transform.LocalPosition = new Vector3((sign.Width - face) / 2f, 0, 0);
            tab.Transform.LocalPosition = new Vector3(left + width / 2f, 0, 0);
            if (tab.Get<HitBox>() is { Size: { } size } area) area.Size = size with { X = width };
            tab.Child("mark")?.Get<Widget>()?.Width = face;
            tab.Child(NewMark.Name)?.Transform.LocalPosition = new Vector3(face / 2f + 7, 9, 0);
            left += width;
        }
    }
}
