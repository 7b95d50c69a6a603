using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What an avatar can still use in this battle: how many of each item, which special items, and when the next one.</summary>
public sealed class Supplies
{
    /// <summary>Seconds from one item to the next.</summary>
    public const float ITEM_USE_TIMEOUT = 2;

    const int Granted = 0, Refused = 2;

    /// <summary>One kind of item.</summary>
    /// <param name="nextUse">not before</param>
    /// <param name="cnt">left in this battle</param>
    /// <param name="found">picked up in this battle: the player's own ones stay as they are</param>
    readonly record struct InventarItems(float nextUse, int cnt, bool found = false);

    /// <summary>By item number.</summary>
    Dictionary<int, InventarItems> items = [];

    /// <summary>The special items that have been used in this life, or can't be in this battle.</summary>
    readonly HashSet<int> spent = [];

    /// <summary>By special item number, what the local player has set down.</summary>
    readonly Dictionary<int, SceneObject> devices = [];

    float nextUse;

    /// <summary>The next life begins with what this one has left.</summary>
    public bool AreKept { get; private set; }

    /// <summary>In the tutorial nothing is used up.</summary>
    static bool AreEndless => Zolt.BCS is { tutorialGO.IsAlive: true };

    // ---- what is left ----

    /// <summary>How many of a battle item can still be used; 0 for anything else.</summary>
    public int Count(FastInventar item)
    {
        if (item.Type != InventarType.items) return 0;
        if (AreEndless) return 1;
        var own = Zolt.GPS?.inventarItems.ElementAtOrDefault(item.Num) ?? 0;
        if (!items.TryGetValue(item.Num, out var left)) return own;
        return left.found || Zolt.BCS is { rules.LivesByFinds: true } ? left.cnt : Math.Min(own, left.cnt);
    }

    /// <summary>When the item may be used again.</summary>
    public float NextUse(int item) => Math.Max(items.GetValueOrDefault(item).nextUse, nextUse);

    public bool IsReady(FastInventar entry) => entry.Type == InventarType.items ? NextUse(entry.Num) <= Time.Now : !spent.Contains(entry.Num);

    // ---- using them ----

    /// <summary>Takes one, here and from the player's own; any answer but 0 means that he may not.</summary>
    public int UseItemMagic(int item)
    {
        if (Time.Now < NextUse(item)) return Refused;
        if (!AreEndless)
        {
            if (Count(new FastInventar(InventarType.items, item)) < 1) return Refused;
            var left = items.GetValueOrDefault(item);
            var answer = Zolt.IS?.UseItem(item, left.found) ?? Granted;
            if (answer != Granted) return answer;
            items[item] = left with { nextUse = Time.Now + ITEM_USE_TIMEOUT, cnt = left.cnt - 1 };
        }
        nextUse = Time.Now + ITEM_USE_TIMEOUT;
        return Granted;
    }

    /// <param name="made">what now stands there, if the special item is a device</param>
    public void Spend(int special, SceneObject? made)
    {
        spent.Add(special);
        if (made is not null) devices[special] = made;
    }

    // ---- getting more ----

    /// <summary>Has so many of an item that was picked up, and no more of the player's own.</summary>
    public void Find(int item, int count) => items[item] = new InventarItems(items.GetValueOrDefault(item).nextUse, count, found: true);

    /// <summary>Every item can be used as often again as the catalogue allows in a battle.</summary>
    /// <param name="more">so many more of each</param>
    /// <param name="keepsFinds">a new life begins without them</param>
    public void Refill(int more, bool keepsFinds)
    {
        var had = items;
        items = [];
        foreach (var (number, item) in (Zolt.IS?.itemDesc ?? []).Index())
        {
            var wasFound = keepsFinds && had.GetValueOrDefault(number).found;
            if (item.maxUseCnt is [var most, ..]) items[number] = new InventarItems(0, IsAllowed(item) ? most + more : 0, wasFound);
        }
    }

    /// <summary>Begins a life, or goes on with a set that was bought. In battles that all fight together devices stay from life to life.</summary>
    public void Renew(int more)
    {
        Refill(more, keepsFinds: false);
        spent.Clear();
        foreach (var (number, item) in (Zolt.IS?.specItemDesc ?? []).Index())
            if (!IsAllowed(item)) spent.Add(number);
        AreKept = Zolt.BCS is { gameMode: GameMode.cooperative };
        if (!AreKept) return;
        foreach (var (number, device) in devices)
        {
            if (!device.IsAlive) continue;
            spent.Add(number);
            device.Send(Messages.Renew);
        }
    }

    static bool IsAllowed(ItemDescObj item) => item.availInDM || Zolt.BCS is not { rules.LimitsItems: true };

    /// <summary>Goes on with what the player's last avatar had left.</summary>
    public void TakeOver(Supplies former)
    {
        items = former.items;
        spent.UnionWith(former.spent);
    }
}
