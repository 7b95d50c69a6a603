using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_upgrade_params".</summary>
static class UpgradeParamsDialog
{
    const int Width = 420, Height = 300, Step = 46;

    static readonly string[] names = ["params_health", "params_armor", "param_speed", "param_defend"];

    public static SceneObject Build()
    {
        var rows = names.Select((name, row) => Rows.Quantity(name, name, 0, 60 - row * Step, Width - 64)).ToArray();
        return Dialogs.Frame(Game.UpgradeParamsDialog.ObjectName, "ui_abilities", Width, Height).Holding(rows)
            .With(new Game.UpgradeParamsDialog { playerProgress = [.. rows.Select(row => row.Part<NamedBar>())] });
    }
}
