using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Where a player without a clan finds one, or founds his own.</summary>
public sealed class FindClanMenu : Component, IClanMenu
{
    public const string PageName = "findclan_menu";

    string searched = "";

    public required TextInput findInput;
    public required Button findButton, createClanButton;
    public required LRButton typeFilter;
    public required ClansListTab clansTab;

    protected override void OnCreate()
    {
        typeFilter.PreSet(ClanInfo.OpenToAll, Localize.ui_clantype);
        clansTab.Filter(ClanInfo.OpenToAll, true);
        typeFilter.onChange.Add(this, nameof(onChangeTypeClick));
        findInput.Submitted.Add(this, nameof(onFindClick));
        findButton.Clicked.Add(this, nameof(onFindClick));
        createClanButton.Clicked.Add(this, nameof(onCreateClanClick));
    }

    /// <summary>Looks for the player's clan as the page opens: somebody may have let him in since he asked.</summary>
    protected override void OnEnable()
    {
        (searched, findInput.Value) = ("", "");              // the list begins anew too
        typeFilter.states = Localize.ui_clantype;            // maybe in another language by now
        createClanButton.Object.ActiveSelf = Zolt.GPS?.clan is null;
        if (Zolt.GPS?.clan is null) Clans.Refresh(onOwnClan, force: true);
    }

    void onOwnClan(string answer)
    {
        if (Zolt.GPS is { clan: null } && Clans.TakeOwn(answer) && this.IsAlive && Running) OpenOwn();
    }

    public void onFindClick()
    {
        searched = findInput.Value.Trim();
        if (searched == "") clansTab.LoadItems();
        else clansTab.Find(searched);
    }

    /// <summary>Reads the chosen type; called twice for each change.</summary>
    public void onChangeTypeClick()
    {
        if (!Running || !clansTab.Filter(typeFilter.index, true) && searched == "") return;
        (searched, findInput.Value) = ("", "");
        clansTab.LoadItems();
    }

    public void onCreateClanClick()
    {
        if (TeskUI.FindAndOpenDialog<MyClanDialog>(MyClanDialog.ObjectName) is { } form) form.Open(this, null);
    }

    /// <summary>Does nothing: only a clan's own page edits it.</summary>
    public void updateClan(ClanInfo clan) { }

    public void createClan(ClanInfo clan) =>
        Zolt.GPS?.RequestJSON((int)ServerRequestCode.ClanCreate, clan.Fields(), answer => onCreated(answer as JsonObject));

    void onCreated(JsonObject? answer)
    {
        if (answer is null || Zolt.GPS is not { } profile) return;
        if (Json.Int(answer["r"]) == ClanCodes.Refused)
        {
            Clans.TellFault(answer);
            return;
        }
        var id = Json.Int(answer["cid"]);
        if (id == 0)
        {
            TeskUI.MessageBox(Localize.clan_fail_new);
            return;
        }
        var clan = new ClanInfo
        {
            id = id, owner = profile.playerId, name = Json.Text(answer["name"]) ?? "", shortName = Json.Text(answer["sname"]) ?? "",
            clanType = Json.Int(answer["type"]), home = Json.Text(answer["home"]) ?? "", players = 1,
        };
        Clans.register(clan);
        Clans.ClearCache();
        profile.clan = clan;
        if (Json.Int(answer["r"]) == ClanCodes.Paid) profile.SetMoney(profile.playerMoney - profile.clanCreatePrice);
        if (this.IsAlive) OpenOwn();
    }

    /// <summary>The way back leads past this page: who has a clan needs none.</summary>
    void OpenOwn()
    {
        TeskMenu.instance?.head.CloseAndPop(Object);
        TeskMenu.OpenTab(MyClanMenu.PageName);
    }
}
