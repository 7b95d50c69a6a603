using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The form in which a clan is founded or edited.</summary>
public sealed class MyClanDialog : Component
{
    public const string ObjectName = "dialog_myclan";

    IClanMenu? owner;
    ClanInfo? _info;

    public required TextInput title, shortName, home;
    public required LRButton typeClan;
    public required Button create, save;

    /// <summary>The caption of the button that founds the clan, with the price.</summary>
    public required Label createLabel;

    /// <summary>What that button looks like while the player can pay, and otherwise.</summary>
    public required ButtonStyle payable, dear;

    bool Edits => _info is { id: > 0 };
    static bool IsDear => Zolt.GPS is { } profile && profile.clanCreatePrice > profile.playerMoney;

    protected override void OnCreate()
    {
        foreach (var button in (Button[])[create, save]) button.Clicked.Add(this, nameof(onJoin));
        foreach (var input in (TextInput[])[title, shortName, home]) input.Submitted.Add(this, nameof(onJoin));
    }

    /// <param name="menu">Gets what was written.</param>
    /// <param name="clan">The one to edit; none founds one.</param>
    public void Open(IClanMenu menu, ClanInfo? clan)
    {
        (owner, _info) = (menu, clan);
        title.Value = clan?.name;
        if (clan is not null) (shortName.Value, home.Value) = (clan.shortName, clan.home);
        typeClan.PreSet(Math.Clamp(clan?.clanType ?? ClanInfo.OpenToAll, 0, Localize.ui_clantype.Length - 1), Localize.ui_clantype);
        save.Object.ActiveSelf = Edits;
        create.Object.ActiveSelf = !Edits;
        createLabel.Text = string.Format(Localize.createForX, Purse.Text(Zolt.GPS?.clanCreatePrice ?? 0));
        create.Style = IsDear ? dear : payable;
        title.HasFocus = true;
    }

    /// <summary>Tab leads from one line to the next.</summary>
    protected override void OnUpdate()
    {
        if (!Input.Pressed(Key.Tab)) return;
        TextInput[] lines = [title, shortName, home];
        lines[(Array.FindIndex(lines, static line => line.HasFocus) + 1) % lines.Length].HasFocus = true;
    }

    public void onJoin()
    {
        if (Fault() is { } fault)
        {
            TeskUI.MessageBox(fault);
            return;
        }
        var clan = new ClanInfo
        {
            id = _info?.id ?? 0, name = title.Value.Trim(), shortName = shortName.Value.Trim(), home = home.Value.Trim(), clanType = typeClan.index,
        };
        if (Edits) owner?.updateClan(clan);
        else if (owner is FindClanMenu founder) founder.createClan(clan);
        else return;
        Object.Get<ModalChild>()?.CloseOk();
    }

    string? Fault()
    {
        var tag = shortName.Value.Trim();
        if (tag.Length > ClanInfo.LongestTag) return Localize.ui_errorclanmaxtag;
        if (!ClanInfo.IsTag(tag) || !ClanInfo.IsName(title.Value)) return Localize.ui_inputnametag;
        if (!(Edits && tag == _info?.shortName) && !Clans.checkShortName(tag)) return Localize.ui_tagbusy;
        if (Zolt.SN?.checkGroupLink(home.Value) == false) return Localize.clan_url_default;
        return !Edits && IsDear ? Localize.no_money : null;
    }
}
