using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_keys": the keys that the player has.</summary>
static class KeysScreen
{
    const int Width = 400, Height = 260, Cell = 100;

    public static SceneObject Build()
    {
        var list = Kit.List("list", 0, -20, Width - 48, Height - 90, Cell + 6, columns: 3, "ui_no_keys");
        var cell = Entries.Cell(static parts => new UIInventoryItem { tx = parts.Picture, title = parts.Title, cnt = parts.Count }, Cell, Cell);
        return Dialogs.Frame("dialog_keys", "ItemsTypes[5]", Width, Height, hasCross: true).Holding(list.With(new KeyInfoList { container = list.Part<RowList>(), itemPrefab = new Template(cell) }));
    }
}
