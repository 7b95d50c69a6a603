namespace Vantor.Game;

/// <summary>What can come out of a case. The list on the screen, the chances printed there and the server's draw all ask here.</summary>
public static class CaseBox
{
    /// <summary>What is left for a player: nothing that he has for good, and no line without a prize.</summary>
    /// <param name="has">Is asked for everything but money and items.</param>
    public static BoxRecord[] Contents(IEnumerable<BoxRecord> records, Predicate<FastInventar> has)
    {
        return [.. records.Select(Left).Where(line => line.prizes.Length > 0).OrderBy(line => line.order)];

        BoxRecord Left(BoxRecord line) => line with { prizes = [.. line.prizes.Where(prize => IsCounted(prize.fi) || !has(prize.fi))] };
    }

    static bool IsCounted(FastInventar fi) => fi.Type is InventarType.items or InventarType.money;

    /// <summary>One of the prizes, and the line that it stands in.</summary>
    /// <param name="random">A number below the one it is given, each as likely as the others.</param>
    public static (BoxRecord Line, FastInventarCnt Prize) Draw(BoxRecord[] contents, Func<int, int> random)
    {
        var at = random(contents.Sum(line => line.probMul));
        var drawn = contents.First(line => (at -= line.probMul) < 0);
        return (drawn, drawn.prizes[random(drawn.prizes.Length)]);
    }

    /// <summary>The case that can give something to a player for good, a plain one before a box; none if there is no such case.</summary>
    public static FastInventar Find(InventoryScript catalogue, FastInventar wanted, Predicate<FastInventar> has)
    {
        var cases = catalogue.itemDesc.OfType<CaseDescObj>().OrderBy(item => item is BoxDescObj);
        var found = cases.FirstOrDefault(item => Contents(item.records, has).Any(line => line.days == 0 && line.prizes.Any(prize => prize.fi == wanted)));
        return found is null ? FastInventar.NONE : new FastInventar(InventarType.items, found.id);
    }
}
