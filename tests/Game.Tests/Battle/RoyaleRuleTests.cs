using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>The rules of the last one standing, without a battle: places, landing, zone, whom one hears, and what luck brings.</summary>
public sealed class RoyaleRuleTests : IDisposable
{
    public RoyaleRuleTests() => Runtime.Start(headless: true);

    public void Dispose() => Runtime.Stop();

    [Fact]
    public void Places_go_from_1_to_20_without_a_gap()
    {
        var survivors = new Survivors();
        survivors.Begin(Enumerable.Range(1, 20));
        var deaths = Enumerable.Range(2, 17).Select(who => (Who: who, At: who <= 5 ? 10d : 100 - who)).ToArray();        // four at once; others are heard of too late
        foreach (var (who, at) in deaths) survivors.Fall(who, at);
        survivors.Fall(2, 500);                          // nobody falls twice
        int[] left = [1, 20];                            // the 19th has left: he is missed twice
        survivors.Call(left, 200);
        Assert.Equal(3, survivors.Living);
        survivors.Call(left, 201);
        Assert.Equal((2, 3, 20), (survivors.Living, survivors.PlaceOf(19), survivors.PlaceOf(2)));
        survivors.Fall(20, 300);
        Assert.Equal(Enumerable.Range(1, 20), Enumerable.Range(1, 20).Select(survivors.PlaceOf).Order());
        Assert.Equal((1, 2), (survivors.PlaceOf(1), survivors.PlaceOf(20)));
    }

    /// <summary>A player who is away for a moment, as after a broken link, hasn't left.</summary>
    [Fact]
    public void Who_is_missing_once_still_lives()
    {
        var survivors = new Survivors();
        survivors.Begin([1, 2, 3]);
        survivors.Call([1], 5);
        survivors.Call([1, 2, 3], 6);
        survivors.Call([1, 2], 7);
        Assert.Equal((3, false), (survivors.Living, survivors.HasLosses));
    }

    [Theory]
    [InlineData(0, 66, 60)]
    [InlineData(4095, 158, 150)]
    [InlineData(63, 158, 60)]
    public void The_zone_ends_between_its_corners_where_the_rooms_number_says(int code, int x, int z)
    {
        Vector3[] corners = [new(158, 40, 60), new(66, 40, 150), new(66, 40, 60), new(158, 40, 150)];
        Assert.Equal(new Vector3(x, 0, z), BattleZoneMesh.PointFor(code, corners));
    }

    /// <summary>It begins in the middle at (100, 100) with a radius of 98, and ends at (140, 100).</summary>
    [Theory]
    [InlineData(0f, 197, 100, true)]
    [InlineData(0f, 199, 100, false)]
    [InlineData(0.5f, 168, 100, true)]
    [InlineData(0.5f, 170, 100, false)]
    [InlineData(0.5f, 72, 100, true)]
    [InlineData(0.5f, 70, 100, false)]
    [InlineData(1f, 140, 100, false)]
    [InlineData(2f, 140, 100, false)]
    public void The_zone_closes_in_whatever_the_height_of_the_ground(float share, int x, int z, bool isSafe)
    {
        var zone = new BattleZoneMesh { startRadius = 100, startWidht = 0.02f, Enabled = false };
        Scenes.Add(new SceneObject("corner") { Tag = BattleZoneMesh.CornerTag, Transform = { LocalPosition = new(140, 46, 100) } });
        Scenes.Add(new SceneObject("zone") { Transform = { LocalPosition = new(100, 46, 100) }, Parts = { zone } });
        zone.SetNarrowingPoint(0);
        zone.Narrow(share);
        Assert.All([0f, 30f, 46f], height => Assert.Equal(isSafe, zone.CheckPos(new(x, height, z))));
    }

    [Fact]
    public void One_lands_where_one_clicks()
    {
        Assert.Equal(new Vector3(LandingPicture.Width, 0, -LandingPicture.Depth) / 2, LandingPicture.calculatePositionResp(new Vector2(1, -1) * LandingPicture.Side / 2));
        Assert.Equal(new Vector2(LandingPicture.Side / 2, 0), LandingPicture.Within(new(1e9f, float.NaN, 3)));
    }

    /// <summary>A world of 200 blocks has zones of 20.</summary>
    [Theory]
    [InlineData(5, 5, new byte[] { 1, 2, 11, 12 })]
    [InlineData(5, 25, new byte[] { 11, 1, 2, 12, 21, 22 })]
    [InlineData(199, 199, new byte[] { 100, 89, 90, 99 })]
    [InlineData(50, 50, new byte[] { 23, 12, 13, 14, 22, 24, 32, 33, 34 })]
    [InlineData(-3, 5, new byte[] { 1, 2, 11, 12 })]
    public void One_hears_of_the_own_zone_and_those_around_it(int x, int z, byte[] groups)
    {
        var zones = new InterestZonesScript { Enabled = false, size = new(200, 200) };
        Scenes.Add(new SceneObject("zones") { Parts = { zones } });
        Assert.True(zones.CheckWhatInZone(new(100, 0, 100)));                // nobody knows yet where he is
        Assert.True(zones.CheckInterestZone(new Vector3(x, 9, z), reconnect: false));
        Assert.Equal(groups, zones.enabledZones);
        Assert.False(zones.CheckInterestZone(new Vector3(x, 9, z), reconnect: false));
        Assert.True(zones.CheckInterestZone(new Vector3(x, 9, z), reconnect: true));
        Assert.True(zones.CheckWhatInZone(new(x, 0, z)));
        Assert.False(zones.CheckWhatInZone(new(x < 100 ? x + 40 : x - 40, 0, z)));
    }

    [Fact]
    public void Luck_lays_the_least_of_each_kind_first_and_rare_weapons_rarely()
    {
        var spawner = new LootSpawner
        {
            leastShares = [30, 20, 10, 10], chances = [60, 90, 99], weaponNums = [[4], [6], [7]], itemsNum = [13], boostsNum = [19], money = [new(25, 50), new(50, 30), new(100, 20)],
        };
        var points = Enumerable.Range(0, 100).Select(static _ => new RespLootItem { Enabled = false }).ToArray();
        Scenes.Add(new SceneObject("places") { ActiveSelf = false, Parts = { points.Select(static point => new SceneObject("place") { Parts = { point } }) } });
        foreach (var point in points) spawner.Fill(point, points.Length);
        var kinds = points.Select(static point => point.fi.Type).ToArray();
        Assert.All(kinds[..30], static kind => Assert.Equal(InventarType.weapons, kind));
        Assert.Equal((20, 10, 10), (kinds[30..70].Count(static kind => kind == InventarType.items), kinds[30..70].Count(static kind => kind == InventarType.money), kinds[30..70].Count(static kind => kind == InventarType.boost)));

        Assert.Equal([4, 4, 6, 7], new[] { 0, 60, 61, 99 }.Select(roll => spawner.WeaponsFor(roll)[0]));
        Assert.Equal([25, 25, 50, 100], new[] { 0, 50, 51, 99 }.Select(spawner.MoneyFor));
    }
}
