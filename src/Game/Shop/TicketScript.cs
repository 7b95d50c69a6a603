using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>How long the player may still take his own set into last-man battles; nothing while he may not.</summary>
public sealed class TicketScript : Component
{
    int shown = -1;

    public required Label ticketLabel;

    protected override void OnUpdate()
    {
        var seconds = Zolt.GPS is { } profile ? (int)Math.Clamp((profile.ArendaWeaponForBR - Time.Local).TotalSeconds, 0, int.MaxValue) : 0;
        if (seconds == shown) return;
        shown = seconds;
        ticketLabel.Text = seconds > 0 ? $"{seconds / 3600}:{seconds / 60 % 60:00}:{seconds % 60:00}" : "";
    }
}
