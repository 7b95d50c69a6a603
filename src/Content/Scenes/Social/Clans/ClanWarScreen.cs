using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_clanwar".</summary>
static class ClanWarScreen
{
    public static SceneObject Build()
    {
        const int width = 440, height = 250, inner = width - 64, half = inner / 2 - 4;
        var map = PopupList.Build("map", 0, 14, inner, 44, rows: 3);
        var menu = new ClanWarDialog { map = map.Part<UIPopupListEx>() };
        var dialog = Dialogs.Frame(ClanWarDialog.ObjectName, "ui_clanwar_where", width, height).With(menu);
        var cancel = new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.OnEscape));
        return dialog.Holding(map,
            Kit.Button("no", "dialog_cancel", -half / 2f - 4, 48 - height / 2, half, 48, click: cancel),
            Kit.Button("fight", "ui_clanwar_fight", half / 2f + 4, 48 - height / 2, half, 48, Theme.Current.Go, new Callback(menu, nameof(ClanWarDialog.onBtn))).With(new Shortcut()));
    }
}
