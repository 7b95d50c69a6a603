using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_case".</summary>
static class CasesScreen
{
    const int Width = 680, Height = 400, CellWidth = 104, CellHeight = 116, Gap = 4, Seen = Width - 48;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var parts = OpeningParts.Build(Width, Height);
        var spinner = Kit.At("spin", 0, 0);
        var window = Kit.At("container", 0, 14).With(new Panel { Clips = true, Clip = new Rect(-Seen / 2f, -CellHeight / 2f, Seen, CellHeight) }).Holding(spinner);
        var strip = new PrizeStrip { cellWidth = CellWidth + Gap, width = Seen, spinner = spinner };
        window.With(new HitBox { Size = new(Seen, CellHeight) }, strip);
        var mark = Kit.Box("middle", 0, 14, CellWidth + 8, CellHeight + 8, Theme.Accent, depth: 20, sprite: "frame");
        var won = Kit.Text("won", "", 0, -72, Theme.LargeText, Theme.Accent, width: Seen);
        var menu = new CasesDialog
        {
            titleLabel = parts.Title.Part<Label>(), descLabel = parts.Description.Part<Label>(), btn = parts.Open, btnKey = parts.Keys.Part<KeyButton>(),
            strip = strip, whatlabel = won.Part<Label>(), itemPrefab = new Template(Entries.Icon("prize", 0, 0, CellWidth, CellHeight)),
        };
        return Dialogs.Frame(CasesDialog.ObjectName, "", Width, Height, hasCross: true).With(menu).Holding([.. parts.All, window, Kit.At("mark", 0, 0).With(new Panel()).Holding(mark), won]);
    }
}
