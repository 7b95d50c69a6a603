using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

public class TableTests
{
    [Theory]
    [InlineData("number | price\n0 | 5\n2 | 6", 3, "2, number: the next number is 1")]
    [InlineData("# Prices\n\nnumber | price\n0 | dear", 4, "0, price: \"dear\" is no whole number")]
    [InlineData("number | price\n0 | 5 | 6", 2, "0, price: there are more cells than columns")]
    public void Mistakes_are_named_with_their_place(string text, int line, string fault)
    {
        var mistake = Assert.Throws<ContentFault>(() => Table.Parse("test", text).Rows.Sum(row => row.Int("price")));
        Assert.Contains($"Tables{Path.DirectorySeparatorChar}test.txt({line}): error VAN1: {fault}", mistake.InBuild("."));
    }

    /// <summary>Players would hold a grenade that never leaves the hand.</summary>
    [Fact]
    public void A_grenade_that_cannot_be_seen_is_a_mistake()
    {
        var table = Table.Parse("items", "number | kind | sort | strength | blast | icon\n0 | damage | grenade | 40 | 4");
        Assert.Contains("items.txt, line 2: 0, icon:", Assert.Throws<ContentFault>(() => Items.Read(table.Rows[0])).Message);
    }

    /// <summary>Everything that one table says of another must be there.</summary>
    [Fact]
    public void The_tables_fit_together()
    {
        var skins = Table.Read("skins").Rows.Count;
        var worn = Table.Read("characters").Rows.SelectMany(row => row.Ints("skins")).ToList();
        Assert.Equal(Enumerable.Range(0, skins), worn.Order());
        foreach (var (table, most) in (ReadOnlySpan<(string, int)>)[("items", 160), ("special-items", 20), ("weapons", 100), ("weapon-parts", 256), ("skins", 32), ("clothes", 180)])
            Assert.InRange(Table.Read(table).Rows.Count, 1, most);
        var weapons = Table.Read("weapons").Rows.Count;
        Assert.All(Table.Read("weapon-parts").Rows, part => Assert.InRange(part.Int("weapon"), -1, weapons - 1));
        Assert.Single(Table.Read("items").Rows, item => item["kind"] == "keys");
    }

    /// <summary>Otherwise a bomb battle would hand out axes, and bots would carry cases.</summary>
    [Fact]
    public void The_code_finds_the_entries_that_it_knows_by_number()
    {
        foreach (var known in typeof(KnownEntries).GetFields())
        {
            var entry = (FastInventar)known.GetValue(null)!;
            var table = entry.Type switch { InventarType.weapons => "weapons", InventarType.skin => "skins", _ => "items" };
            var name = Table.Read(table).Rows.ElementAtOrDefault(entry.Num)?["name"] ?? "";
            var isSame = string.Concat(name.Where(char.IsLetter)).Equals(known.Name, StringComparison.OrdinalIgnoreCase);
            Assert.True(isSame, $"{table}.txt, row {entry.Num}: the code expects {known.Name}, and finds \"{name}\"");
        }
    }

    /// <summary>A mission's score is also written to the task of its number; screens show a reward for each part of the day, and a story's last weapon.</summary>
    [Fact]
    public void Missions_and_tasks_can_be_shown_and_paid()
    {
        var (missions, tasks) = (Table.Read("missions").Rows, Table.Read("tasks").Rows);
        var numbers = missions.Concat(tasks).Select(row => row.Int("id")).ToList();
        Assert.Equal(numbers.Distinct(), numbers);
        Assert.All(missions, mission => Assert.True(Maps.Has(mission["map"])));
        foreach (var group in tasks.GroupBy(task => task.Int("group")))
        {
            var rewards = group.Select(task => FastInventar.ParseMultiple(task["gives"], hasCount: true)).ToList();
            if (group.Key != TaskBox.Daily) Assert.Equal([true, true], rewards[^1].Select((gift, place) => place == 0 || gift.fi.Type == InventarType.weapons));
            else Assert.All(rewards, gifts => Assert.Equal([true, true, true, false], gifts.Select(gift => gift.fi.Type == InventarType.money)));
        }
    }

    /// <summary>A player who can buy an item can also buy all that stand before it on the page.</summary>
    [Fact]
    public void Nobody_waits_for_an_item_of_a_higher_level()
    {
        var catalogue = CatalogueContent.Build();
        foreach (var page in catalogue.itemDesc.Where(item => !item.Hidden).GroupBy(item => item.page).Append(catalogue.specItemDesc.GroupBy(item => item.page).Single()))
            Assert.Equal(page.Select(item => item.needLevel).Order(), page.Select(item => item.needLevel));
    }

    /// <summary>Also what is won or given.</summary>
    [Fact]
    public void Every_item_that_is_sold_can_be_used()
    {
        var (items, special) = (Table.Read("items").Rows, Table.Read("special-items").Rows);
        (string Table, string Column)[] gifts = [("boxes", "prizes"), ("calendar", "gift"), ("calendar", "vip"), ("missions", "gives"), ("tasks", "gives"), ("ranks", "reward")];
        string[] more = ["free gifts", "battle gifts", "video gifts", "video choice", "social bonus", "first belongings"];
        var given = gifts.SelectMany(static place => Table.Read(place.Table).Rows.Select(row => row[place.Column])).Concat(more.Select(static name => Table.Read("values")[name]["value"]))
            .SelectMany(static codes => FastInventar.ParseMultiple(codes, hasCount: true))
            .Where(static gift => gift.fi.Type == InventarType.items).Select(static gift => gift.fi.Num);
        var sold = items.Where(static item => item.Int("price") > 0).Select(static item => item.Int("number"));
        var (things, devices) = (ItemTemplates.Build(), ItemTemplates.BuildSpecial());
        Assert.All(sold.Union(given).Where(item => items[item]["kind"] is not ("keys" or "cases")), item => Assert.True(HasUse(things[item]), items[item]["name"]));
        Assert.All(special, item => Assert.True(HasUse(devices[item.Int("number")]), item["name"]));

        static bool HasUse(Template? thing) => thing?.Prototype is { } body && (body.Get<MagicGrenade>() is not null || body.Get<MagicItem>() is { IsUsable: true });
    }

    /// <summary>Nothing else stops a hit, whatever its row says.</summary>
    [Fact]
    public void Only_clothes_of_body_and_feet_are_armoured() =>
        Assert.All(CatalogueContent.Build().dressItems.OfType<ArmorDescObj>().Where(static piece => piece.armor > 0), static piece => Assert.True(piece.group is DressGroup.body or DressGroup.foot));

    [Fact]
    public void Every_weapon_that_is_found_can_be_used()
    {
        Assert.All(CatalogueContent.Build().weaponParams, weapon =>
        {
            Assert.InRange(weapon.puckupAmount, weapon.UsingBullets, weapon.maxAmount);
            Assert.InRange(weapon.fatalDistance, 1.2f, weapon.Distance);           // from the middle of a body beyond its skin
        });
    }

    /// <summary>A player with a golden badge stands on the golden board.</summary>
    [Fact]
    public void Badges_and_boards_agree_on_the_leagues()
    {
        var profile = ProfileContent.Build(CatalogueContent.Build());
        Assert.All(Enumerable.Range(0, 1500), rating => Assert.Equal(profile.ligaGroupForRating(rating), (int)profile.rankGroupForRating(rating)));
    }

    /// <summary>One rank lies above all limits. From each a win leads upward.</summary>
    [Fact]
    public void Every_rank_can_rise()
    {
        var profile = ProfileContent.Build(CatalogueContent.Build());
        Assert.Equal(profile.ratingRewardsConf.reward.Count + 1, profile.koefRank.Length);
        Assert.All(profile.koefRank, share => Assert.InRange(share, 0, 0.9f));
    }
}
