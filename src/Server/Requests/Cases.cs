using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>Opens cases and boxes: the player pays, and gets what is drawn here, in one go.</summary>
static class Cases
{
    /// <summary>The answer lists codes and counts: "i0;3", "$0;150", "w5;1" for good, "w5;+3" for three days. It is empty if nothing was opened.</summary>
    public static string Open(Visit visit)
    {
        var prize = visit.TryNumber("box_id", visit.Catalogue.Items.Length, out var number) && visit.Catalogue.Cases.TryGetValue(number, out var goods)
            ? Open(visit, number, goods)
            : "";
        return new JsonObject { ["arr"] = prize }.ToJsonString();
    }

    static string Open(Visit visit, int number, CaseGoods goods)
    {
        var contents = CaseBox.Contents(goods.Contents, visit.Player.HasForGood);
        if (contents.Length == 0 || !Pay(visit, number, goods)) return "";
        var (line, prize) = CaseBox.Draw(contents, RandomNumberGenerator.GetInt32);
        if (line.days == 0) visit.Player.Give(prize, visit.Now);
        else visit.Player.Rent(prize.fi.Num, line.days, visit.Now);
        return $"{prize.fi};{(line.days > 0 ? $"+{line.days}" : prize.cnt)}";
    }

    /// <summary>A case that he holds goes first; without one he needs keys, and some cannot be opened with keys.</summary>
    static bool Pay(Visit visit, int number, CaseGoods goods)
    {
        var (player, catalogue) = (visit.Player, visit.Catalogue);
        if (player.Items.GetValueOrDefault(number) == 0) return player.TakeItems(catalogue.Key, catalogue.Items[number].Keys);
        var price = catalogue.UnboxPrices.ElementAtOrDefault((int)goods.Kind - 1);
        return (price == 0 || player.Pay(price)) && player.TakeItems(number, 1);
    }
}
