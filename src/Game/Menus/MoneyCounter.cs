using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows the player's money.</summary>
public sealed class MoneyCounter : Component
{
    public required Label label;

    protected override void OnEnable() => MoneyUpdate();

    void MoneyUpdate() => label.Text = Zolt.GPS is { } profile ? Purse.Text(profile.playerMoney) : "";
}
