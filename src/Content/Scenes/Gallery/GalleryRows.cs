using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>Fills a list of the gallery.</summary>
public sealed class GalleryRows : Component
{
    public RowList? List { get; init; }
    public int Count { get; init; } = 1000;

    protected override void OnStart() => List?.Fill(new Template(Row()), Enumerable.Range(1, Count), (row, place) =>
    {
        row.Child("place")?.Get<Label>()?.Text = place.ToString();
        row.Child("name")?.Get<Label>()?.Text = place % 3 == 0 ? "Игрок " + place : "Player " + place;
        row.Child("points")?.Get<Label>()?.Text = $"{(Count - place) * 7}";
    });

    static SceneObject Row()
    {
        var theme = Theme.Current;
        var row = Kit.Box("row", 0, 0, 256, 37, theme.Raised, sprite: "flat");
        row.Add(Kit.Text("place", "", -114, 0, theme.SmallText, theme.Accent, Pivot.Left));
        row.Add(Kit.Text("name", "", -68, 0, pivot: Pivot.Left, width: 114));
        row.Add(Kit.Text("points", "", 114, 0, theme.SmallText, theme.QuietText, Pivot.Right));
        row.Add(new HitBox());
        row.Add(new Button { Style = theme.QuietButton(theme.Raised) });
        return row;
    }
}
