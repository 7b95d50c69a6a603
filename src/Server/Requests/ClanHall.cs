using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>
/// Clans, from their founding to their end. In which clan somebody is and what he may do there stands in the server's own tables;
/// no field of a request says it.
/// </summary>
static class ClanHall
{
    const int MostClans = 300;

    public static string List(Visit visit)
    {
        var form = visit.Form;
        int? type = form.Has("type") && !form.Has("find") ? form.Int("type") : null;
        var clans = visit.Ledger.ClansNamed(form["find"].Trim(), type, form["accept"] == "1", MostClans);
        return new JsonObject
        {
            ["items"] = new JsonArray([.. clans.Select(clan => clan.Write())]),
            ["xref"] = new JsonArray([.. visit.Ledger.AskedBy(visit.Player.Id).Select(clan => new JsonObject { ["clan"] = clan })]),
        }.ToJsonString();
    }

    /// <summary>The own clan, or that of the number; without "info" there is none.</summary>
    public static string Page(Visit visit)
    {
        var own = visit.Ledger.ClanOf(visit.Player.Id);
        var clan = visit.Form.Has("cid") ? visit.Ledger.ClanWithId(visit.Form.Int("cid")) : own;
        var page = new JsonObject { ["price"] = visit.Catalogue.ClanPrice, ["members"] = new JsonArray(), ["items"] = new JsonArray() };
        if (clan is null) return page.ToJsonString();
        var isOwner = clan.Owner == visit.Player.Id;
        page["info"] = clan.Write();
        page["members"] = People(visit.Ledger.MembersOf(clan.Id), isMember: true);
        page["items"] = People(visit.Ledger.ApplicantsOf(clan.Id).Where(one => isOwner || one.Id == visit.Player.Id), isMember: false);
        return page.ToJsonString();
    }

    static JsonArray People(IEnumerable<ClanPerson> people, bool isMember) => new([.. people.Select(one => new JsonObject
    {
        ["player"] = one.Id,
        ["type"] = isMember ? ClanMember.Member : 0,
        ["name"] = one.Name,
        ["uid"] = one.Uid,
        ["kills"] = one.Frags,
        ["dead"] = one.Deaths,
        ["rating"] = one.Rating,
    })]);

    public static string Found(Visit visit)
    {
        var (name, tag, home, type) = Read(visit.Form);
        var fault = visit.Ledger.ClanOf(visit.Player.Id) is not null || !ClanInfo.IsName(name) || !ClanInfo.IsTag(tag) ? ClanCodes.Unfit
            : visit.Ledger.IsClanNameTaken(name, tag) ? ClanCodes.Taken
            : !visit.Player.Pay(visit.Catalogue.ClanPrice) ? ClanCodes.NoMoney : 0;
        var id = fault == 0 ? visit.Ledger.AddClan(visit.Player.Id, name, tag, home, type, visit.Now) : 0;
        return Answer(fault, id, name, tag, home, type);
    }

    public static string Edit(Visit visit)
    {
        var (name, tag, home, type) = Read(visit.Form);
        var clan = Owned(visit);
        var fault = clan is null || !ClanInfo.IsName(name) || !ClanInfo.IsTag(tag) ? ClanCodes.Unfit
            : visit.Ledger.IsClanNameTaken(name, tag, but: clan.Id) ? ClanCodes.Taken : 0;
        if (fault == 0) visit.Ledger.EditClan(clan!.Id, name, tag, home, type);
        return Answer(fault, clan?.Id ?? 0, name, tag, home, type);
    }

    static string Answer(int fault, int id, string name, string tag, string home, int type)
    {
        var answer = new JsonObject
        {
            ["r"] = fault == 0 ? ClanCodes.Paid : ClanCodes.Refused, ["cid"] = id, ["name"] = name, ["sname"] = tag, ["type"] = type, ["home"] = home,
        };
        if (fault != 0) answer["err"] = fault;
        return answer.ToJsonString();
    }

    static (string Name, string Tag, string Home, int Type) Read(SignedForm form)
    {
        var home = form["home"].Trim();
        return (form["name"].Trim(), form["sname"].Trim(), home.Length > ClanInfo.LongestHome ? "" : home, form.Int("type") == ClanInfo.OpenToAll ? ClanInfo.OpenToAll : 0);
    }

    /// <summary>An open clan with a free place lets him in at once; the others hear that he would like to come.</summary>
    public static string Join(Visit visit)
    {
        var (ledger, player) = (visit.Ledger, visit.Player);
        if (ledger.ClanOf(player.Id) is not null || player.Level + 1 < visit.Catalogue.ClanLevel) return "{}";
        if (ledger.ClanWithId(visit.Form.Int("cid")) is not { } clan) return "{}";
        if (clan.Type != ClanInfo.OpenToAll)
        {
            ledger.Apply(clan.Id, player.Id, visit.Now);
            return "{}";
        }
        if (clan.Players >= ClanInfo.MostPlayers) return "{}";
        ledger.AddMember(clan.Id, player.Id, visit.Now);
        return new JsonObject { ["type"] = ClanInfo.OpenToAll }.ToJsonString();
    }

    /// <summary>The owner lets somebody in, turns him away or sends him out; everybody may send out himself.</summary>
    public static string ChangeMember(Visit visit)
    {
        var (ledger, other, what) = (visit.Ledger, visit.Form.Int("other"), visit.Form.Int("t"));
        if (other == visit.Player.Id) return what == ClanCodes.Remove ? Leave(visit) : Visit.Refused;
        if (Owned(visit) is not { } clan) return Visit.Refused;
        if (what == ClanCodes.Remove) return ledger.Reject(clan.Id, other) || SendOut(ledger, clan, other) ? Visit.Done : Visit.Refused;
        if (what != ClanCodes.Accept || clan.Players >= ClanInfo.MostPlayers || !ledger.Reject(clan.Id, other)) return Visit.Refused;
        ledger.AddMember(clan.Id, other, visit.Now);
        return Visit.Done;
    }

    static bool SendOut(Ledger ledger, Clan clan, int other)
    {
        if (ledger.ClanOf(other)?.Id != clan.Id) return false;
        ledger.RemoveMember(clan, other);
        return true;
    }

    public static string Leave(Visit visit)
    {
        if (visit.Ledger.ClanOf(visit.Player.Id) is not { } clan) return Visit.Refused;
        visit.Ledger.RemoveMember(clan, visit.Player.Id);
        return Visit.Done;
    }

    public static string End(Visit visit)
    {
        if (Owned(visit) is not { } clan) return Visit.Refused;
        visit.Ledger.EndClan(clan.Id);
        return Visit.Done;
    }

    static Clan? Owned(Visit visit) => visit.Ledger.ClanOf(visit.Player.Id) is { } clan && clan.Owner == visit.Player.Id ? clan : null;

    // ---- its talk ----

    public static string Lines(Visit visit)
    {
        const int most = 100;
        var room = ChatRooms.OfClan(visit.Ledger.ClanIdOf(visit.Player.Uid));
        var (lines, _) = visit.Ledger.Said(Math.Max(0, visit.Form.Int("mid")), [room], most);
        return new JsonObject
        {
            ["data"] = new JsonArray([.. lines.Select(line => new JsonObject { ["id"] = line.Id, ["player"] = line.Player, ["nick"] = line.Name, ["text"] = line.Text })]),
        }.ToJsonString();
    }

    public static string Say(Visit visit)
    {
        var clan = visit.Ledger.ClanIdOf(visit.Player.Uid);
        if (clan == 0) return Visit.Refused;
        return visit.Chat.Say(visit.Ledger, visit.Player, ChatRooms.OfClan(clan), visit.Form["text"], key: "") ? Visit.Done : Visit.Refused;
    }
}
