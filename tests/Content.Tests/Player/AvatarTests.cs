using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content.Tests;

/// <summary>An avatar on the Arena, steered by its player's keys and pointer.</summary>
public sealed class AvatarTests : IDisposable
{
    public AvatarTests()
    {
        AvatarField.Open();
        ArenaWorld.Build();
        AvatarField.EnterAlone();
    }

    public void Dispose() => Runtime.Stop();

    static Vector3 Place(int number = 0) => Scenes.WithTag("Respawn")[number].Transform.Position;

    [Fact]
    public void The_own_avatar_stands_where_it_was_set_and_others_can_be_hit()
    {
        var own = AvatarField.Enter(Place());
        var bot = AvatarField.Enter(Place(1), [1, new PropertyTable { [RoomKeys.Nickname] = "Rob [b]" }]);
        AvatarField.Frames(1);
        Assert.Equal((Pawn.Local, 0, false, true), (own.type, own.viewType, own.bot, Zolt.BCS!.ps == own));
        Assert.Equal((Pawn.Remote, 0, true, "Rob "), (bot.type, bot.viewType, bot.bot, bot.playerName));
        Assert.True(own.controller!.Grounded);
        Assert.Equal([0, 8], ((PlayerScript[])[own, bot]).Select(avatar => avatar.Object.AllBelow<BoxCollider>().Count));
        Assert.Same(own.cameraComp, Camera.Main);
        var chest = bot.Transform.Position + new Vector3(0, 1.05f, 0);
        Assert.True(Physics.Ray(chest + new Vector3(2, 0, 0), -Vector3.UnitX, out var hit, 3, GameLayerMask.bones));
        Assert.Same(bot, hit.Collider.Object.GetAbove<Pawn>());
    }

    [Fact]
    public void Blue_players_wear_blue_caps_and_rocket_boots_burn_while_one_runs()
    {
        const string capAndBoots = "0;-1;14";
        var own = AvatarField.Enter(Place());
        AvatarField.Frames(0.5f);
        string CapOf(int team)
        {
            own.team = team;
            own._PlayerDressSkin(0, capAndBoots);
            AvatarField.Frames(0.1f);
            return own.skin!.Find("head")!.AllBelow<TeamDress>()[0].Object.Get<MeshRenderer>()!.Material!.Name;
        }

        Assert.NotEqual("blue", CapOf(TeamControllerBase.Red));
        Assert.Equal("blue", CapOf(TeamControllerBase.Blue));
        int Burning() => own.skin!.AllBelow<JetPackScript>().Count(jet => jet.playing && jet.Object.GetBelow<ParticleEmitter>() is { Playing: true });
        Assert.Equal(0, Burning());
        Input.Feed.Down(Key.W);
        AvatarField.Frames(0.3f);
        Assert.Equal(2, Burning());
        Input.Feed.Up(Key.W);
        AvatarField.Frames(0.3f);
        Assert.Equal(0, Burning());
    }

    [Fact]
    public void Who_walks_against_a_ladder_climbs_it()
    {
        var foot = Scenes.All<ItemPropsScript>().Where(static thing => thing.phys == CubePhys.ledder).Select(static rung => rung.Transform.Position).MinBy(static place => place.Y);
        var own = AvatarField.Enter(foot - Vector3.UnitY / 2);
        AvatarField.Frames(0.3f);
        var isNorth = Physics.Ray(foot, Vector3.UnitZ, out _, 1, GameLayerMask.solid);
        var towards = isNorth == (own.team == 0) ? Key.W : Key.S;        // the other teams see the world from the other side
        Input.Feed.Down(towards);
        AvatarField.Frames(1.2f);
        Input.Feed.Up(towards);
        AvatarField.Frames(0.5f);
        Assert.Equal(foot.Y + 1.5f, own.Transform.Position.Y, 0.05f);
    }

    [Fact]
    public void What_is_brought_into_the_room_for_a_player_is_made_by_his_client_alone()
    {
        var own = AvatarField.Enter(Place());
        AvatarField.Frames(0.5f);
        int MadeFor(int player)
        {
            var order = new MagicNetworkInst { resourceName = "BombDrop" };
            order.SetParameters(player);
            order.SetParametersPos(Place(1));
            order.SetParametersPoint(Place());
            Scenes.Add(new SceneObject("order") { Parts = { order } });
            AvatarField.Frames(0.1f);
            Assert.False(order.IsAlive);
            return Scenes.Roots.Count(thing => thing.Name == "BombDrop");
        }

        Assert.Equal(0, MadeFor(own.onlineId + 1));
        Assert.Equal(1, MadeFor(own.onlineId));
    }

    sealed class NobodyReturns : GameTypeControllerBase
    {
        public NobodyReturns() => _canRespawn = false;
    }

    [Fact]
    public void Where_nobody_returns_the_dead_watch_their_killer_and_then_others()
    {
        var rules = new NobodyReturns { battle = Zolt.BCS! };
        Scenes.Add(new SceneObject("rules") { Parts = { rules } });
        var own = AvatarField.Enter(Place());
        PlayerScript[] others = [.. Enumerable.Range(1, 2).Select(number => AvatarField.Enter(Place(number), [1, new PropertyTable { [RoomKeys.Nickname] = $"{number}" }]))];
        foreach (var other in others)
        {
            other.Object.Get<BotScript>()?.Enabled = false;
            Zolt.BCS!.SyncBot((RelayBotPlayer)other.owner!);
        }
        AvatarField.Frames(0.5f);
        Zolt.BCS!.gameTypeController = rules;
        Zolt.BCS.RebuildPlayersTable(always: true);
        own.Die(others[0].onlineId, 0, false, 0, 0);
        AvatarField.Frames(2);
        Assert.True(own.dead);
        Assert.Equal(others[0].Transform.Position.X, own.Transform.Position.X, 0.1f);
        others[0].Die(0, 0, false, 0, 0);
        AvatarField.Frames(2);
        Assert.Equal(others[1].Transform.Position.X, own.Transform.Position.X, 0.1f);
    }

    /// <summary>It is the player's while he rents it, and nothing is lost by a key that changes nothing.</summary>
    [Fact]
    public void A_rented_kit_heals_once_in_every_life()
    {
        const int kit = 2, slot = 7;
        var own = AvatarField.Enter(Place());
        AvatarField.Frames(0.5f);
        own.fastInventar[slot] = new(InventarType.spec, kit);
        int Heal(int health)
        {
            own.vitals.Hurt(own.health - health);
            own.ChoseFastInventar(slot);
            return own.health - health;
        }

        Assert.Equal(0, Heal(10));
        Zolt.GPS!.inventarSpecItems[kit] = Expiry.LongFromNow;
        Assert.Equal((0, 75, 0), (Heal(own.maxHealth), Heal(10), Heal(10)));
        own._RestoreInventory(true);
        Assert.Equal(75, Heal(10));
    }

    /// <summary>A character with this talent hurts foes when it dies, and no friends; the kit that its player carries heals him, and only if he is hurt.</summary>
    [Fact]
    public void Talents_and_kits_do_what_they_say()
    {
        const int bursts = 2, kit = 13;
        (Zolt.BCS!.gameType, Zolt.BCS.gameMode) = (GameType.teams, GameMode.teams);
        var own = AvatarField.Enter(Place());
        PlayerScript[] others = [.. Enumerable.Range(0, 2).Select(side => AvatarField.Enter(Place() + new Vector3(side - 0.5f, 0, 0) * 2, [side, new PropertyTable { [RoomKeys.Nickname] = $"{side}" }]))];
        foreach (var other in others) other.Object.Get<BotScript>()?.Enabled = false;
        AvatarField.Frames(0.5f);
        own.SetTeam(0);
        for (var side = 0; side < 2; side++)
        {
            others[side].team = side;
            others[side].vitals.Protect(0);
        }

        Zolt.GPS!.inventarItems[kit] = 2;
        own.DoUseMagic(kit, default);
        Assert.Equal(2, own.itemCnt(new(InventarType.items, kit)));
        own.vitals.Hurt(own.health - 30);
        own.DoUseMagic(kit, default);
        Assert.Equal((80, 1), (own.health, own.itemCnt(new(InventarType.items, kit))));

        own.BeCharacter(bursts);
        var before = others.Select(other => other.health).ToArray();
        own.Die(0, 0, false, 0, 0);
        AvatarField.Frames(0.1f);
        Assert.Equal(before[0], others[0].health);
        Assert.True(others[1].health < before[1]);
    }
}
