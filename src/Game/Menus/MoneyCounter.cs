using System.Globalization;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows the player's money.</summary>
public sealed class MoneyCounter : Component
{
    static readonly NumberFormatInfo grouped = new() { NumberGroupSeparator = " " };

    int? shown;

    public required Label label;

    protected override void OnUpdate()
    {
        if (Zolt.GPS is not { } profile || shown == profile.playerMoney) return;
        shown = profile.playerMoney;
        label.Text = profile.playerMoney.ToString("#,0", grouped);
    }
}
