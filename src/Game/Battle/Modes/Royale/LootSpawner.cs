using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Lays out what everybody looks for in a battle royale: first the least that there must be of each kind, then whatever luck brings. The
/// room's master does it once; the places themselves tell the others.
/// </summary>
public sealed class LootSpawner : Component
{
    const int Percent = 100;
    const float LongestPause = 0.03f, ShortestPause = 0.01f;

    /// <summary>In the order in which places know their chances.</summary>
    static readonly InventarType[] kinds = [InventarType.weapons, InventarType.items, InventarType.money, InventarType.boost];

    /// <param name="procent">So many percent of the heaps; together they are 100.</param>
    public readonly record struct SpawnMoney(int money, int procent);

    /// <summary>The least share of all places that each kind gets, in percent, in the order of the kinds.</summary>
    public int[] leastShares = new int[4];

    /// <summary>By rarity: a roll of 0 to 99 that isn't greater brings one of these weapons.</summary>
    public int[] chances = [];
    public int[][] weaponNums = [];

    public int[] itemsNum = [], boostsNum = [];
    public SpawnMoney[] money = [];

    readonly int[] counts = new int[4];
    Routine? laying;

    /// <summary>Lays out what is still missing. A new master calls it too, and goes on where the last one was.</summary>
    public void StartSpawn() => laying ??= Run(Lay());

    IEnumerator Lay()
    {
        var points = Scenes.All<RespLootItem>().ToArray();
        foreach (var (kind, type) in kinds.Index()) counts[kind] = points.Count(point => point.held.Type == type);
        foreach (var point in Chance.Shuffle(points.Where(static point => point.held.Type == InventarType.none)))
        {
            if (!Net.Client.IsMaster) break;
            Fill(point, points.Length);
            yield return new WaitSeconds(Chance.Between(ShortestPause, LongestPause));
        }
    }

    internal void Fill(RespLootItem point, int places)
    {
        var unmet = Array.FindIndex(kinds, type => !IsMet(Array.IndexOf(kinds, type), places));
        var kind = unmet >= 0 ? unmet : Chance.Next(kinds.Length);
        var isPoor = unmet < 0 && point.chanss[kind] < Chance.Next(Percent);
        point.fastInventar = isPoor ? FastInventar.NONE : Draw(kind);
        if (point.fastInventar.Type != InventarType.none) counts[kind]++;
        point.SpawItem(Enumerable.Range(0, kinds.Length).All(other => IsMet(other, places)));
    }

    /// <summary>True if the kind has its least share of all places, and at least one.</summary>
    bool IsMet(int kind, int places) => counts[kind] > 0 && leastShares[kind] * places <= counts[kind] * Percent;

    FastInventar Draw(int kind) => kinds[kind] switch
    {
        InventarType.weapons => Any(kind, WeaponsFor(Chance.Next(Percent))),
        InventarType.items => Any(kind, itemsNum),
        InventarType.money => new(InventarType.money, MoneyFor(Chance.Next(Percent))),
        _ => Any(kind, boostsNum),
    };

    FastInventar Any(int kind, int[] numbers) => numbers.Length == 0 ? FastInventar.NONE : new(kinds[kind], Chance.OneOf(numbers));

    /// <param name="roll">0 to 99.</param>
    internal int[] WeaponsFor(int roll)
    {
        var rarity = Array.FindIndex(chances, chance => chance >= roll);
        return weaponNums.ElementAtOrDefault(Math.Max(0, rarity)) ?? [];
    }

    /// <param name="roll">0 to 99.</param>
    internal int MoneyFor(int roll)
    {
        var sum = 0;
        foreach (var heap in money)
            if ((sum += heap.procent) >= roll) return heap.money;
        return money.Length > 0 ? money[^1].money : 0;
    }
}
