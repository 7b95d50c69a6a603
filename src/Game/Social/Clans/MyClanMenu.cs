using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The page of the player's own clan: besides its people its talk, its next war, and for its owner the requests and the settings.</summary>
public sealed class MyClanMenu : ClanMenu
{
    public new const string PageName = "myclan_menu";

    const int Requests = 2;
    const int Minute = 60;

    /// <summary>The button to the clan's settings, shown to its owner only.</summary>
    public required SceneObject settings;

    /// <summary>Leads to the other clans in the hours of war.</summary>
    public Button? clanWarBtn;

    protected override void OnUpdate() => clanWarBtn?.Object.ActiveSelf = isClanWar(out _);

    public void onOpenWar() => TeskMenu.OpenTab<Top10Tab>(Top10Tab.PageName)?.ShowClans();

    protected override void OnEnable()
    {
        base.OnEnable();
        if (Zolt.GPS?.clan is { } clan) Show(clan);
        else TeskMenu.instance?.head.CloseAndPop(Object);        // the way back led here after he had left
    }

    protected override void Invalidate()
    {
        base.Invalidate();
        var leads = _info is { isOwnedByCurrentPlayer: true };
        settings.ActiveSelf = leads;
        filters[Requests].Object.ActiveSelf = leads && _info!.clanType == 0;
        if (filters[Requests] is { Value: true, Object.ActiveSelf: false }) filters[0].Value = true;
    }

    /// <summary>With its last member a clan ends.</summary>
    public void onLeaveClick() =>
        TeskUI.MessageBox(_info is { members.Length: <= 1 } ? Localize.ys_delete : Localize.T("ui_clan_leave_sure"), onLeaveAnswer);

    void onLeaveAnswer()
    {
        if (MessageBox.current is not { modalResult: ModalChild.Confirmed } || Zolt.GPS is not { clan: { } clan } profile) return;
        profile.Request((int)ServerRequestCode.ClanLeave, new() { ["cid"] = $"{clan.id}" }, _ =>
        {
            if (this.IsAlive) Forget(profile);
        });
    }

    /// <summary>Whether clans fight now, and how long until that changes. By this machine's clock; the first war of a day begins at midnight.</summary>
    public static bool isClanWar(out TimeSpan left) => isClanWar(ServerScript.UnixTime(), Zolt.GPS?.clanWarConfig ?? default, out left);

    internal static bool isClanWar(int now, ClanWarConfig config, out TimeSpan left)
    {
        left = TimeSpan.Zero;
        if (config.LoopMinutes < 1) return false;
        var passed = now % DataUtils.SecondsOfDay % (config.LoopMinutes * Minute);
        var isOpen = passed < config.BattleMinutes * Minute;
        left = TimeSpan.FromSeconds((isOpen ? config.BattleMinutes : config.LoopMinutes) * Minute - passed);
        return isOpen;
    }
}
