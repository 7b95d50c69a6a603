using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

public sealed class WorldHolderTests : IDisposable
{
    sealed class Application : ObjectsHolderScript
    {
        public readonly List<string> Errors = [];

        public override void ServerError(string error, string url) => Errors.Add(error);
    }

    readonly Application application;

    public WorldHolderTests()
    {
        TestWorld.Prepare();
        application = new SceneObject("application").Add(new Application());
        Zolt.OH = application;
        Zolt.BCS = null;
    }

    public void Dispose()
    {
        Runtime.Stop();
        (Zolt.OH, Zolt.SS, Zolt.BCS) = (null, null, null);           // these never woke, so they don't clear their slots
    }

    static WorldHolderScript Start(byte[]? map)
    {
        Zolt.SS = new SceneObject("server").Add(new ServerScript { mapBytes = map });
        var holder = new SceneObject("holder").Add(new WorldHolderScript { ASS = BlockWorld.ASS });
        Scenes.Add(holder.Object);
        Runtime.Frame(0.02f);
        return holder;
    }

    [Fact]
    public void A_battle_scene_builds_its_world_and_finds_what_came_with_the_map()
    {
        BlockWorld.ASS!.gameItemsGO[8] = new Template(new SceneObject("monsters") { Parts = { new ItemPropsScript(), new MonsterRespawnScript() } });
        BlockWorld.ASS.mapColours = [.. Enumerable.Range(0, 129).Select(type => type == BlockType.Water ? Color.Blue : Color.Green)];
        var cells = new CubeGrid(16, 8, 32);
        for (var x = 0; x < 16; x++)
            for (var z = 0; z < 32; z++) cells.set(x, 0, z, 1);
        cells.set(4, 2, 2, BlockType.Water);
        cells.setdata(4, 2, 2, 3);
        var holder = Start(MapWriter.Write(16, 8, 32, cells, [new MapItem(8, 3, 1, 9)]));

        Assert.True(holder.Ready);
        Assert.Same(holder, Zolt.WHS);
        Assert.Equal((16, 8, 32), (holder.sizeX, holder.sizeY, holder.sizeZ));
        Assert.Single(holder.monsterRespawnS);
        Assert.Equal((0, -1), (holder.GetMonsterRespawnId(3, 1, 9), holder.GetMonsterRespawnId(9, 1, 3)));
        Assert.Single(holder.monsterLastDieTime);
        Assert.Equal(holder.gameItems[0].Object, holder.FindItem(3 + 9 * 256 + 65536));
        Assert.Equal(CubePhys.water, holder.GetCubePhysType(new Vector3(3.5f, 2.49f, 1.8f)));        // halves go to the even cell
        Assert.Equal(CubePhys.air, holder.GetCubePhysType(new Vector3(4.5f, 2.5f, 1.4f)));
        Assert.Equal((true, false), (holder.IsUnderWater(new Vector3(4, 1.9f, 2)), holder.IsUnderWater(new Vector3(4, 2, 2))));        // it stands 3/7 high
        Assert.NotNull(Navigation.Nearest(new Vector3(8, 1, 8), 3));
        Assert.Equal((64, 128), (holder.minimap.tx!.Width, holder.minimap.tx.Height));
        Assert.Equal(new Vector2(32, 64), holder.minimap.center);
        var pond = holder.minimap.tx.Pixels[(2 * MapPicture.BlockPixels + 1) * 64 + 4 * MapPicture.BlockPixels + 1];
        Assert.True(pond is { B: > 0, G: 0 }, "the pond is not where it lies");

        holder.Object.DestroyNow();
        Assert.Null(Zolt.WHS);
    }

    [Fact]
    public void A_world_needs_neither_application_nor_server()
    {
        (Zolt.OH, Zolt.SS) = (null, null);
        var holder = ArenaWorld.Build();
        Assert.True(holder is { Ready: true, sizeX: 64 });
        Assert.NotEmpty(Scenes.WithTag("RespawnRed"));
        Assert.NotNull(Navigation.Nearest(Scenes.WithTag("RespawnRed")[0].Transform.Position, 2));
    }

    [Theory]
    [InlineData(null)]
    [InlineData(new byte[] { 1, 2 })]
    [InlineData(new byte[] { 0x78, 0x9C, 3, 4, 5, 6 })]
    public void A_missing_or_damaged_map_is_reported_and_no_battle_starts_on_it(byte[]? map)
    {
        var holder = Start(map);
        Assert.Single(application.Errors);
        Assert.False(holder.Ready);
    }

    [Theory]
    [InlineData(GameMode.shooter, 0, "Respawn", 4.99f, false)]
    [InlineData(GameMode.shooter, 0, "Respawn", 5, true)]
    [InlineData(GameMode.cooperative, 0, "Respawn", 0, true)]
    [InlineData(GameMode.teams, 1, "RespawnBlue", 1, false)]
    [InlineData(GameMode.teams, 1, "RespawnRed", 1, true)]
    [InlineData(GameMode.teams, 0, "RespawnRed", 1, false)]
    public void Devices_are_not_set_down_beside_spawn_points(GameMode mode, int team, string tag, float distance, bool allowed)
    {
        var avatar = new SceneObject("avatar").Add(new PlayerScript { team = team });
        Zolt.BCS = new SceneObject("battle").Add(new BattleControllerScript { gameMode = mode, ps = avatar });
        var holder = Start(null);
        Scenes.Add(new SceneObject("point") { Tag = tag });
        Assert.Equal(allowed, holder.canMount(new Vector3(distance, 0, 0)));
    }
}
