using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Says when clans fight next, or how long they still do.</summary>
public sealed class ClanWarTimer : Component
{
    const float Second = 1;

    /// <summary>For a player without a clan, during a war, and between two.</summary>
    public required Label clanLabel, timerClanWarOn, timerClanWarOff;

    protected override void OnEnable() => onOpen();

    public void onOpen()
    {
        CancelCall(nameof(onOpen));
        Call(nameof(onOpen), Second);
        var isOpen = MyClanMenu.isClanWar(out var left);
        var hasClan = Zolt.GPS?.clan is not null;
        clanLabel.Object.ActiveSelf = !hasClan;
        timerClanWarOn.Object.ActiveSelf = hasClan && isOpen;
        timerClanWarOff.Object.ActiveSelf = hasClan && !isOpen;
        var time = $"{left.Hours}:{left.Minutes:00}:{left.Seconds:00}";
        timerClanWarOn.Text = Localize.Format("ui_clanwar_on", time);
        timerClanWarOff.Text = Localize.Format("ui_clanwar_off", time);
    }
}
