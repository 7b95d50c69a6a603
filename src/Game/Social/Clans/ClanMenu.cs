using System.Collections;
using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The page of one clan: what it has done, who is in it, and the way in.</summary>
public class ClanMenu : ClansMenu, IClanMenu
{
    public const string PageName = "otherclan_menu";

    const int Members = 0, Requests = 2;                     // tabs
    const float Freshness = 15;                              // s

    protected ClanInfo? _info;

    public required Label clanname, clanTypeLabel, clanInfo, rating, wins, loses;
    public required NamedBar winPercent;
    public required SceneObject loadingGO;
    public required UIPopupClanMember clanMemberPopup;

    /// <summary>Only on other clans' pages: apply, join at once, or why neither is possible.</summary>
    public Button? submitButton, submitOpenButton, warButton;
    public Label? clanBlockLabel;

    public void Show(ClanInfo clan)
    {
        _info = clan;
        foreach (var part in tabs) part.Get<MemberTab>()?.Clear();
        Invalidate();
        LoadAndShow();
    }

    protected override void OnEnable() => Run(StayFresh());

    /// <summary>Others come and go while the page is open. While somebody is chosen in its list, that stays as it is.</summary>
    IEnumerator StayFresh()
    {
        while (true)
        {
            yield return new WaitSeconds(Freshness);
            if (_info is not { } asked || clanMemberPopup.Object.Active) continue;
            var request = Zolt.SS?.QuietRequest((int)ServerRequestCode.ClanLoaded, Question(asked));
            yield return request;
            if (request?.ans is { } answer && asked == _info && !clanMemberPopup.Object.Active) onLoaded(answer);
        }
    }

    bool ShowsOwnClan => _info is not null && _info == Zolt.GPS?.clan;

    /// <summary>The fields that ask for a clan. Without a number the server tells of the player's own.</summary>
    Dictionary<string, string>? Question(ClanInfo clan) => ShowsOwnClan ? null : new() { ["cid"] = $"{clan.id}" };

    public void LoadAndShow()
    {
        if (_info is not { } asked) return;
        loadingGO.ActiveSelf = true;
        Zolt.GPS?.Request((int)ServerRequestCode.ClanLoaded, Question(asked), answer =>
        {
            if (this.IsAlive && asked == _info) onLoaded(answer);
        });
    }

    void onLoaded(string answer)
    {
        loadingGO.ActiveSelf = false;
        if (Json.Parse(answer) is not JsonObject page || Zolt.GPS is not { } profile) return;
        if (page["info"] is JsonObject info) Read(info, page);
        if (ShowsOwnClan && (page["info"] is null || !_info!.isMember))
        {
            OnRemoved(profile);
            return;
        }
        if (profile.clan is null && _info is { isMember: true })
        {
            Enter(profile, _info);                           // its owner has let him in
            return;
        }
        if (ShowsOwnClan) Clans.Cache(answer);
        Invalidate();
    }

    void Read(JsonObject info, JsonObject page)
    {
        _info = Clans.parseClan(info);
        Clans.ReadPeople(_info, page);
        PopulateTab(Members, _info.members);
        if (ShowsOwnClan) PopulateTab(Requests, _info.requests);
    }

    void PopulateTab(int index, ClanMember[] members)
    {
        if (_info is not null) tabs.ElementAtOrDefault(index)?.Get<MemberTab>()?.Show(_info, members, onlyPopup: index == Members);
    }

    void OnRemoved(GameParamsScript profile)
    {
        TeskUI.MessageBox(Localize.T("ui_kicked"));
        Forget(profile);
    }

    /// <summary>Closes the page: the player is in no clan any more.</summary>
    protected void Forget(GameParamsScript profile)
    {
        profile.clan = null;
        Clans.ClearCache();
        Clans.ShowRequests();
        TeskMenu.instance?.head.CloseAndPop(Object);
    }

    // ---- what it shows ----

    protected virtual void Invalidate()
    {
        if (_info is not { } clan || Zolt.GPS is not { } profile) return;
        clanname.Text = $"{clan.name} [{clan.shortName}]";
        clanInfo.Text = clan.home;
        clanTypeLabel.Text = $"{Localize.ui_clantypeinfo}{Localize.ui_clantype.ElementAtOrDefault(clan.clanType)}";
        rating.Text = Localize.Format("ui_claninforating", clan.rating);
        wins.Text = Localize.Format("ui_claninfowins", clan.wins);
        loses.Text = Localize.Format("ui_claninfoloses", clan.loses);
        var wars = clan.wins + clan.loses;
        var share = wars > 0 ? (float)clan.wins / wars : 1;
        winPercent.Show($"{share * 100:0} %", share);
        ShowWayIn(clan, profile);
    }

    void ShowWayIn(ClanInfo clan, GameParamsScript profile)
    {
        var isOpen = clan.clanType == ClanInfo.OpenToAll;
        var block = clan.isRequestMembership && !isOpen ? Localize.T("ui_clansubmitoklabel")
            : profile.clan is not null ? Localize.T("ui_haveclanblocklabel")
            : profile.playerLevel < profile.playerLevelToJoinClan ? Localize.Format("ui_lvlclanblocklabel", profile.playerLevelToJoinClan)
            : isOpen && clan.players >= ClanInfo.MostPlayers ? Localize.T("ui_clanfull") : "";
        submitButton?.Object.ActiveSelf = block == "" && !isOpen;
        submitOpenButton?.Object.ActiveSelf = block == "" && isOpen;
        clanBlockLabel?.Text = block;
    }

    /// <summary>Shows the button that leads to a war, on a foe's page and in the hours of war.</summary>
    protected override void OnUpdate()
    {
        if (warButton is null || clanBlockLabel is null) return;
        var fights = Zolt.GPS?.clan is { } own && own != _info && MyClanMenu.isClanWar(out _);
        warButton.Object.ActiveSelf = fights;
        clanBlockLabel.Object.ActiveSelf = !fights;
    }

    public void onWar()
    {
        if (_info is not { } foe || Zolt.GPS?.clan is not { } own) return;
        TeskUI.FindAndOpenDialog<ClanWarDialog>(ClanWarDialog.ObjectName)?.Open(Math.Min(own.id, foe.id), Math.Max(own.id, foe.id));
    }

    // ---- joining ----

    public void onSubmitClick()
    {
        if (_info is not { } clan) return;
        Button.Current?.Object.ActiveSelf = false;
        Zolt.GPS?.RequestJSON((int)ServerRequestCode.ClanJoin, new() { ["cid"] = $"{clan.id}" }, answer =>
        {
            if (!this.IsAlive) return;
            if (Json.Int(answer?["type"]) == ClanInfo.OpenToAll && Zolt.GPS is { } profile) Enter(profile, clan);
            else LoadAndShow();                              // it shows now that he has applied
        });
    }

    void Enter(GameParamsScript profile, ClanInfo clan)
    {
        profile.clan = clan;
        Clans.ClearCache();
        TeskMenu.CloseTab(FindClanMenu.PageName);
        TeskMenu.instance?.head.CloseAndPop(Object);
        TeskMenu.OpenTab(MyClanMenu.PageName);
    }

    // ---- what its owner can do ----

    public void onEdit()
    {
        if (TeskUI.FindAndOpenDialog<MyClanDialog>(MyClanDialog.ObjectName) is { } form) form.Open(this, _info);
    }

    public void updateClan(ClanInfo clan)
    {
        var fields = clan.Fields();
        fields["clan"] = $"{clan.id}";
        Zolt.GPS?.RequestJSON((int)ServerRequestCode.ClanUpdate, fields, answer =>
        {
            if (answer is JsonObject told && Json.Int(told["r"]) == ClanCodes.Refused) Clans.TellFault(told);
            Changed();
        });
    }

    public void onDelete() => TeskUI.MessageBox(Localize.ys_delete, onDeleteAnswer);

    void onDeleteAnswer()
    {
        if (MessageBox.current is not { modalResult: ModalChild.Confirmed } || Zolt.GPS is not { clan: { } clan } profile) return;
        profile.Request((int)ServerRequestCode.ClanWar, new() { ["clan"] = $"{clan.id}" }, _ => Changed());
    }

    void changeMember(int id, int type) => Zolt.GPS?.Request(
        (int)ServerRequestCode.ClanChangeMember, new() { ["other"] = $"{id}", ["t"] = $"{type}" }, _ => Changed());

    void Changed()
    {
        Clans.ClearCache();
        if (this.IsAlive) LoadAndShow();
    }

    public void onYesMember(MemberItem item) => Decide(item, ClanCodes.Accept);
    public void onNoMember(MemberItem item) => Decide(item, ClanCodes.Remove);

    void Decide(MemberItem item, int type)
    {
        if (item.info is not { } member) return;
        item.HideButtons();
        changeMember(member.id, type);
    }

    public void onMember(MemberItem item) => clanMemberPopup.Show(this, item, canDelete: _info is { isOwnedByCurrentPlayer: true });
}
