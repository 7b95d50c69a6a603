using System.Text.RegularExpressions;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>Names, and what may be bought below its level.</summary>
static partial class Account
{
    public static string Rename(Visit visit)
    {
        var name = visit.Form["newname"].Trim();
        return IsName(name) && visit.Ledger.Rename(visit.Player, name) ? $"{Visit.Done};{name}" : Visit.Refused;
    }

    /// <summary>Letters, digits and a few signs: the others cut lists apart or are markup.</summary>
    public static bool IsName(string name) => Name().IsMatch(name);

    [GeneratedRegex(@"^[\p{L}\p{N}][\p{L}\p{N} ._\-]{1,18}[\p{L}\p{N}._\-]\z")]
    private static partial Regex Name();

    /// <summary>What a machine calls its player. Others get it in their lists, so it holds no sign that parts them, and is short.</summary>
    public static bool IsUid(string uid) => Uid().IsMatch(uid);

    [GeneratedRegex(@"^[A-Za-z0-9@._\-]{1,64}\z")]
    private static partial Regex Uid();

    public static string Unlock(Visit visit)
    {
        var code = visit.Form["itemCode"];
        if (code.Length < 2 || !int.TryParse(code[1..], out var number) || number < 0 || code != $"{code[0]}{number}") return Visit.Refused;
        var price = code[0] == 'm' ? PriceOfMission(visit, number) : LevelPrice(visit, code[0], number);
        if (visit.Player.Unlocked.Contains(code) || !visit.Player.Pay(price)) return Visit.Refused;
        visit.Player.Unlocked.Add(code);
        return $"[\"{code}\"]";
    }

    /// <summary>The price of playing a mission early; nothing if the player may play it anyway.</summary>
    static int PriceOfMission(Visit visit, int id) =>
        visit.Catalogue.Missions.Any(mission => mission.Id == id) && !Missions.IsOpen(visit.Player, visit.Catalogue, id) ? InventoryScript.MissionPrice : 0;

    /// <summary>The price of buying something below its level; nothing if it is not for sale, or the player's level allows it anyway.</summary>
    static int LevelPrice(Visit visit, char kind, int number)
    {
        var catalogue = visit.Catalogue;
        var (price, level) = kind switch
        {
            'w' when number < catalogue.Weapons.Length => (catalogue.Weapons[number].Price, catalogue.Weapons[number].NeedLevel),
            'i' when number < catalogue.Items.Length => (catalogue.Items[number].Price, catalogue.Items[number].NeedLevel),
            's' when number < catalogue.SpecialItems.Length => (catalogue.SpecialItems[number].Day, catalogue.SpecialItems[number].NeedLevel),
            _ => (0, 0),
        };
        return price > 0 && visit.Player.Level + 1 < level ? InventoryScript.LevelPrice * level : 0;
    }
}
