using System.Globalization;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows the player's money.</summary>
public sealed class MoneyCounter : Component
{
    static readonly NumberFormatInfo grouped = new() { NumberGroupSeparator = " " };

    public required Label label;

    protected override void OnEnable() => MoneyUpdate();

    void MoneyUpdate() => label.Text = Zolt.GPS?.playerMoney.ToString("#,0", grouped);
}
