using System.Text.RegularExpressions;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>Names, and what may be bought below its level.</summary>
static partial class Account
{
    const int MissionPrice = 1000;

    public static string Rename(Visit visit)
    {
        var name = visit.Form["newname"].Trim();
        return IsName(name) && visit.Ledger.Rename(visit.Player, name) ? $"{Visit.Done};{name}" : Visit.Refused;
    }

    /// <summary>Letters, digits and a few signs: the others cut lists apart or are markup.</summary>
    public static bool IsName(string name) => Name().IsMatch(name);

    [GeneratedRegex(@"^[\p{L}\p{N}][\p{L}\p{N} ._\-]{1,18}[\p{L}\p{N}._\-]\z")]
    private static partial Regex Name();

    public static string Unlock(Visit visit)
    {
        var code = visit.Form["itemCode"];
        if (code.Length < 2 || !int.TryParse(code[1..], out var number) || number < 0 || code != $"{code[0]}{number}") return Visit.Refused;
        var catalogue = visit.Catalogue;
        var price = code[0] switch
        {
            'w' when number < catalogue.Weapons.Length => InventoryScript.LevelPrice * catalogue.Weapons[number].NeedLevel,
            'i' when number < catalogue.Items.Length => InventoryScript.LevelPrice * catalogue.Items[number].NeedLevel,
            's' when number < catalogue.SpecialItems.Length => InventoryScript.LevelPrice * catalogue.SpecialItems[number].NeedLevel,
            'm' => MissionPrice,
            _ => 0,
        };
        if (visit.Player.Unlocked.Contains(code) || !visit.Player.Pay(price)) return Visit.Refused;
        visit.Player.Unlocked.Add(code);
        return $"[\"{code}\"]";
    }
}
