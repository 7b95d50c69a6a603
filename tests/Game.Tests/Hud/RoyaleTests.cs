using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game.Tests;

/// <summary>What only a battle royale shows: a long list of places, and the whole world.</summary>
public sealed class RoyaleTests : IDisposable
{
    const int Players = 16;

    readonly HudFixture fixture = new();

    public RoyaleTests() => (fixture.Battle.gameMode, fixture.Battle.gameType) = (GameMode.shooter, GameType.battleRoyale);

    public void Dispose() => fixture.Dispose();

    void Enter(int fallen) => fixture.Battle.playersInfo =
    [
        .. Enumerable.Range(1, Players).Select(place =>
        {
            var avatar = new PlayerScript { Enabled = false, type = Pawn.Remote, dead = place > Players - fallen };
            Scenes.Add(new SceneObject($"avatar {place}") { Parts = { avatar } });
            return new PlayerInfo { pp = place == Players ? Net.Client.LocalPlayer : new Player($"{place}"), deadTime = avatar.dead ? place : 1, ps = avatar };
        }),
    ];

    [Theory]
    [InlineData(3, "??", "16")]
    [InlineData(Players - 1, "1", "16")]
    public void Places_are_known_when_all_have_fallen_and_the_list_shows_the_players_own(int fallen, string first, string last)
    {
        Enter(fallen);
        var table = fixture.Hud.score;
        table.ActiveSelf = true;
        for (var frame = 0; frame < 100; frame++) Runtime.Frame(0.02f);
        var rows = table.AllBelow<TabRow>().OrderByDescending(row => row.Transform.Position.Y).ToArray();
        Assert.Equal((Players, first, last), (rows.Length, rows[0].cols[1].Text, rows[^1].cols[1].Text));

        var seen = rows[0].Object.GetAbove<ScrollView>()!.Panel.ClipArea;
        var own = Layout.BoundsOf(rows[^1].Object, rows[0].Object.GetAbove<ScrollView>()!.Transform);
        Assert.True(rows[^1].isCurrent);
        Assert.InRange(own.Min.Y, seen.Y, seen.Top);
        Assert.True(own.Min.Y < seen.Y + 10);                // the list ends there
    }

    [Fact]
    public void What_lies_at_a_place_is_rarer_around_it()
    {
        var (near, poor) = (new RespLootItem { Enabled = false }, new RespLootItem { Enabled = false, chanss = [100, 100, 30, 100] });
        var place = new RespLootItem { fastInventar = new FastInventar(InventarType.money, 250), pointsInRadius = [near, poor] };
        Scenes.Add(new SceneObject("places") { ActiveSelf = false, Parts = { place } });
        place.SpawItem(true);
        Assert.Equal("250$", place.GetName());
        Assert.Equal([100, 100, 50, 100], near.chanss);
        Assert.Equal([100, 100, 0, 100], poor.chanss);
    }

    /// <summary>The world is 64 by 32 blocks, and 470 units wide.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(180, -1)]
    public void The_map_shows_the_player_where_he_stands_and_only_what_the_zone_leaves(float yaw, int side)
    {
        var picture = new Texture(256, 128, new Color32[256 * 128]);
        var world = new WorldHolderScript { Enabled = false, sizeX = 64, sizeZ = 32, minimap = new(picture, new Vector2(128, 64), new Vector2(4)) };
        Scenes.Add(new SceneObject("world") { Parts = { world } });
        Camera.Main!.Transform.LocalAngles = new Vector3(60, yaw, 0);
        fixture.Avatar.Transform.Position = new Vector3(48, 10, 24);
        var map = fixture.Hud.expandedMap;
        map.battleZone = new Rect(32, 16, 16, 8);
        map.Object.ActiveSelf = true;
        Runtime.Frame(0.02f);

        const float block = 470 / 64f;
        var (at, seen) = (map.own.Transform.Position, map.mask.Clip);
        Assert.Equal((16 * block * side, 8 * block * side), (at.X, at.Y), Near);
        Assert.Equal((40 * block - 32 * block) * side, seen.Center.X, 0.1f);
        Assert.Equal((20 * block - 16 * block) * side, seen.Center.Y, 0.1f);
        Assert.Equal((16 * block, 8 * block), (seen.Width, seen.Height), Near);
        var edge = map.edge.Transform.Position;
        Assert.Equal((seen.Center.X, seen.Center.Y), (edge.X, edge.Y), Near);
        Assert.Equal(8 * block, map.edge.Hole, 0.1f);
    }

    static bool Near((float X, float Y) one, (float X, float Y) other) => Math.Abs(one.X - other.X) < 0.1f && Math.Abs(one.Y - other.Y) < 0.1f;
}
