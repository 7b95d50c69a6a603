using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Places tabs side by side, each as wide as its word is in the player's language.</summary>
sealed class TabRow : Component
{
    const int Padding = 14;

    protected override void OnEnable() => Arrange();

    void OnLocalize() => Arrange();

    void Arrange()
    {
        var left = 0f;
        foreach (var tab in Object.Children)
        {
            if (tab.Child("text")?.Get<Label>() is not { } word) continue;
            word.Object.Get<TeskLocalize>()?.OnLocalize();           // its own turn may come later
            var width = word.Width + 2 * Padding;
            tab.Transform.LocalPosition = new Vector3(left + width / 2f, 0, 0);
            if (tab.Get<HitBox>() is { Size: { } size } area) area.Size = size with { X = width };
            tab.Child("mark")?.Get<Widget>()?.Width = word.Width;
            tab.Child(NewMark.Name)?.Transform.LocalPosition = new Vector3(word.Width / 2f + 7, 9, 0);
            left += width;
        }
    }
}
