using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Cells for what the player carries: on lighter ground, since pictures of weapons are dark.</summary>
static class HudSlots
{
    public const int Side = 46, Gap = 6;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(string name)
    {
        var (key, picture, count) = (Key(""), Picture(), Count());
        var cell = Ground(name, 0, 0);
        cell.Parts.Add([key, picture, count]);
        return cell.With(new SlotItem { id = key.Part<Label>(), tx = picture.Part<Picture>(), cnt = count.Part<Label>() });
    }

    public static SceneObject Ground(string name, float x, float y) =>
        Kit.Box(name, x, y, Side, Side, Theme.Control.WithAlpha(0.85f), sprite: "flat");

    public static SceneObject Picture() =>
        Kit.At("picture", 0, 0).With(new Picture { Width = Side - 6, Height = Side - 6, Depth = 2, KeepsAspect = true });

    public static SceneObject Key(string key) =>
        Kit.Text("key", key, 5 - Side / 2, Side / 2 - 9, 12, Theme.QuietText, Pivot.Left).Outlined();

    public static SceneObject Count() => Kit.Text("count", "", Side / 2 - 4, 9 - Side / 2, 14, pivot: Pivot.Right).Outlined();
}
