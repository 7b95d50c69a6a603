using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"HUDMob": what lies over every battle.</summary>
public static class HudScene
{
    public static SceneObject Build()
    {
        var exit = new BattleExit();
        var button = Kit.Button("exit", "ui_battle_exit", 0, 0, 136, 40, click: new Callback(exit, nameof(BattleExit.Leave)));
        var screens = new SceneObject("ui")
        {
            Parts = { new TeskUI(), exit, Kit.At("corner", Pivot.TopRight, -84, -36, button), Dialogs.Message() },
        };
        return new SceneObject("HUDMob") { Parts = { screens.Localized() } };
    }

    /// <summary>Escape or its button lead back to the menu.</summary>
    sealed class BattleExit : Component
    {
        protected override void OnUpdate()
        {
            if (Input.Typing || !Input.Pressed(Key.Escape)) return;
            if (ModalPanel.currentDialog is { } dialog) dialog.OnEscape();
            else Leave();
        }

        public void Leave() => Zolt.OH?.LeaveToMenu();
    }
}
