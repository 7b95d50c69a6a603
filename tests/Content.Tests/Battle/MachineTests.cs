using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>What a map's switches move, from the map's file on.</summary>
public sealed class MachineTests : IDisposable
{
    const int Floor = 4, DoorId = 7, SwitchId = 300 - 45;

    public MachineTests() => AvatarField.Open();

    public void Dispose() => Runtime.Stop();

    /// <summary>A flat world whose file has been written and read.</summary>
    static void Load(Action<MapBuilder> furnish, bool turned = false)
    {
        var map = new MapBuilder(32, 16, 32) { Turned = turned };
        map.Box(0, 0, 0, 31, Floor, 31, Blocks.Earth);
        furnish(map);
        Scenes.Add(new SceneObject("world holder") { Parts = { new WorldHolderScript { ASS = BlockContent.Load(), map = map.Save() } } });
        AvatarField.Frame();
        AvatarField.EnterAlone();
    }

    static ActionAreaScript Area => Scenes.All<ActionAreaScript>().Single();

    /// <summary>The layers' places along the door's way, whichever corner comes first in the file: 4 layers of a box from 10 to 13.</summary>
    [Theory]
    [InlineData(AAType.doorVertical, 0, "13 12 11 10", "13 12 11.5 11.5", "13 13 13 13")]
    [InlineData(AAType.doorHorizontal, 0, "13 12 11 10", "13 12 11.5 11.5", "13 13 13 13")]
    [InlineData(AAType.doorHorizontal, 1, "13 12 11 10", "13 12 11.5 11.5", "13 13 13 13")]
    [InlineData(AAType.doorHorizontal, 2, "10 11 12 13", "10 11 11.5 11.5", "10 10 10 10")]
    [InlineData(AAType.doorHorizontal, 3, "10 11 12 13", "10 11 11.5 11.5", "10 10 10 10")]
    public void A_door_gathers_at_its_first_layer(AAType type, int way, string closed, string half, string open)
    {
        foreach (var isSwapped in (bool[])[false, true])
        {
            Runtime.Stop();
            AvatarField.Open();
            Load(map =>
            {
                var (low, high) = ((10, 10, 10), (13, 13, 13));
                map.Area(type, DoorId, isSwapped ? high : low, isSwapped ? low : high, Blocks.Brick, slowness: 9, way: way);
            });
            AvatarField.Frames(1.2f);
            Assert.Equal(closed, Places());
            Area.Object.Send("Command_On");
            AvatarField.Frames(0.5f);
            Assert.Equal(half, Places());
            AvatarField.Frames(0.6f);
            Assert.Equal(open, Places());
        }

        string Places() => string.Join(' ', Area.AAsamples.Select(layer => layer.Transform.Position).Select(at => $"{MathF.Round(2 * (type == AAType.doorVertical ? at.Y : way % 2 == 0 ? at.X : at.Z)) / 2}"));
    }

    [Fact]
    public void A_closing_door_waits_for_who_stands_in_it()
    {
        Load(map => map.Area(AAType.doorVertical, DoorId, (10, Floor + 1, 10), (13, Floor + 4, 10), Blocks.Brick));
        AvatarField.Frames(1.2f);
        Area.Object.Send("Command_On");
        AvatarField.Frames(1.2f);
        var own = AvatarField.Enter(new Vector3(12, Floor + 0.6f, 10));
        AvatarField.Frames(0.2f);
        Area.Object.Send("Command_Off");
        AvatarField.Frames(1.2f);
        Assert.Equal(1, Area.coordState);
        own.Transform.Position = new Vector3(12, Floor + 0.6f, 15);
        AvatarField.Frames(1.2f);
        Assert.Equal(0, Area.coordState);
    }

    /// <summary>Also in a map that was built turned, each wire finds its two ends.</summary>
    [Theory]
    [InlineData(false, TriggerType.on_off, "1 0 1")]
    [InlineData(true, TriggerType.on_off, "1 0 1")]
    [InlineData(true, TriggerType.on, "1 1 1")]
    [InlineData(false, TriggerType.off, "0 0 0")]
    public void A_switch_is_used_and_its_wires_tell_the_field(bool turned, TriggerType type, string states)
    {
        Load(map =>
        {
            map.Area(AAType.forceField, DoorId, (10, Floor + 1, 20), (13, Floor + 2, 20), Blocks.Glass);
            map.Trigger(MapItems.Switch, type, SwitchId, 15, Floor + 1, 15, conditions: 2);
        }, turned);
        Scenes.Add(new SceneObject("wires") { Parts = { new MapWires { wires = [(SwitchId, TriggerTargetType.AA, DoorId, 1)] } } });
        var own = AvatarField.Enter(new Vector3(16, Floor + 1, 16));
        AvatarField.Frames(0.5f);
        var seen = new List<string>();
        for (var use = 0; use < 3; use++)
        {
            Scenes.All<TriggerScript>().Single().Object.Send(Messages.Activate, own);
            Scenes.All<TriggerScript>().Single().Object.Send(Messages.Activate, own);            // too soon after the first
            AvatarField.Frames(0.6f);
            Assert.Equal(Area.status == 1, Area.AAsamples[0].ActiveSelf);
            seen.Add($"{Area.status}");
        }
        Assert.Equal(states, string.Join(' ', seen));
    }

    /// <summary>Seen from above nobody thinks of turning to a switch.</summary>
    [Theory]
    [InlineData(1.2f, 0, 1), InlineData(1.2f, 180, 1), InlineData(2.5f, 180, 0)]
    public void Who_stands_beside_a_switch_uses_it_wherever_he_looks(float away, float turn, int state)
    {
        Load(map => map.Trigger(MapItems.Switch, TriggerType.on, SwitchId, 15, Floor + 1, 15, conditions: 2));
        Zolt.BCS!.gameProcess = BattleControllerScript.GameProcess.game;
        var used = Scenes.All<TriggerScript>().Single();
        var own = AvatarField.Enter(used.Transform.Position + new Vector3(0, 0.2f, away));
        AvatarField.Frames(0.3f);
        own.Turn(turn);
        AvatarField.Frame();
        Input.Feed.Down(Key.F);
        AvatarField.Frame();
        Input.Feed.Up(Key.F);
        AvatarField.Frames(0.1f);
        Assert.Equal(state, used.state);
    }

    [Fact]
    public void A_lift_carries_its_player_and_a_hinged_door_swings_away_from_him()
    {
        Load(map =>
        {
            map.Area(AAType.lift, DoorId, (10, Floor + 1, 10), (11, Floor + 5, 11), on: true);
            map.Item(MapItems.Door, 20, Floor + 1, 20);
        });
        var own = AvatarField.Enter(new Vector3(10.5f, Floor + 0.7f, 10.5f));
        AvatarField.Frames(1.5f);
        Assert.True(own.Transform.Position.Y > Floor + 3, $"he stands at {own.Transform.Position}");

        var door = Scenes.All<DoorScript>().Single();
        foreach (var (side, angle) in ((float, float)[])[(1, 270), (-1, 90)])
        {
            own.Transform.Position = door.Transform.Position + new Vector3(side, 0, 0);
            door.Object.Send(Messages.Activate, own);
            Assert.Equal(angle, (door.door!.Transform.LocalAngles.Y + 360) % 360, 1f);
            door.Object.Send(Messages.Activate, own);
            Assert.Equal(0, door.door.Transform.LocalAngles.Y, 1f);
        }
    }

    [Fact]
    public void A_way_stone_sets_its_user_down_elsewhere()
    {
        Load(map => map.Trigger(MapItems.WayStone, TriggerType.teleport, SwitchId, 15, Floor + 1, 15, conditions: 2));
        Scenes.Add(new SceneObject("wires") { Parts = { new MapWires { wires = [(SwitchId, TriggerTargetType.coords, 5 + (Floor + 1) * 256 + 25 * 65536, 0)] } } });
        var own = AvatarField.Enter(new Vector3(15, Floor + 0.6f, 17));
        AvatarField.Frames(0.3f);
        Scenes.All<TriggerScript>().Single().Object.Send(Messages.Activate, own);
        AvatarField.Frames(0.5f);
        Assert.Equal(new Vector2(5, 25), Vector2.Round(new(own.Transform.Position.X, own.Transform.Position.Z)));
    }

    /// <summary>A player who shuts himself in is safe until the door gives way; one of strength 1 never does.</summary>
    [Theory]
    [InlineData(1, 1), InlineData(2, 1)]
    [InlineData(1, 2), InlineData(2, 2)]
    public void Monsters_strike_a_closed_door_until_it_opens(int strength, int gap)
    {
        Load(map => map.Hall(8, 10, 18, 16, Floor, Blocks.Brick, Blocks.RoofTiles, Blocks.Planks, gap, doors: true));
        foreach (var door in Scenes.All<DoorScript>()) door.doorStrength = strength;
        var own = AvatarField.Enter(new Vector3(13, Floor + 0.6f, 13));
        AvatarField.Frames(0.2f);
        Zolt.BCS!.gameMode = GameMode.cooperative;
        Zolt.BCS.RebuildPlayersTable(always: true);
        own.vitals.Protect(0);
        var walker = Net.Instantiate("Walker", new Vector3(13, Floor + 0.5f, 24), Quaternion.Identity)!;
        Assert.True(Physics.Blocked(new Vector3(13, Floor + 1, 13), new Vector3(13, Floor + 1, 20), 1 << Layers.Default));
        if (strength > 1) Patience.Until(() => own.health < own.maxHealth, AvatarField.Frame);
        else
        {
            AvatarField.Frames(15);
            Assert.InRange(walker.Transform.Position.Z, 16.5f, 18);
            Assert.Equal(own.maxHealth, own.health);
        }
    }

    /// <summary>Above the heads it is solid and hides everybody, but not the own player from himself.</summary>
    [Theory]
    [InlineData(true, true, 1)]
    [InlineData(true, false, 0)]
    [InlineData(false, true, 0)]
    public void A_house_opens_to_who_is_inside(bool isOwn, bool isInside, int opened)
    {
        const int x0 = 10, z0 = 10, x1 = 18, z1 = 16;
        Load(map => map.Hall(x0, z0, x1, z1, Floor, Blocks.Brick, Blocks.RoofTiles, Blocks.Planks));
        var above = new Vector3(14, Floor + 12, 13);
        Assert.True(Physics.Blocked(above, above with { Y = Floor + 3 }, 1 << Layers.World));
        var guest = AvatarField.Enter(isInside ? above with { Y = Floor + 0.6f } : new Vector3(14, Floor + 0.6f, z1 + 1));
        if (!isOwn) guest.type = Pawn.Remote;
        AvatarField.Frames(1);
        Assert.Equal(opened == 0, Physics.Blocked(above, above with { Y = Floor + 3 }, 1 << Layers.World));
        guest.Transform.Position = new Vector3(25, Floor + 0.6f, 25);
        AvatarField.Frames(1.5f);
        Assert.True(Physics.Blocked(above, above with { Y = Floor + 3 }, 1 << Layers.World));
    }

    [Fact]
    public void A_dummy_counts_its_head_half_as_much_again_and_gets_up()
    {
        Load(map => map.Item(MapItems.Dummy, 10, Floor + 1, 10));
        AvatarField.Frames(0.1f);
        var dummy = Scenes.All<KillDummy>().Single();
        void Hit(string part, short damage) => dummy.Object.Send(Messages.Damage, new DamageMessage { damage = damage, tr = dummy.Object.Find(part)!.Transform });
        Hit("body zone", 39);
        Hit("head zone", 40);
        Assert.False(dummy.dead);
        Hit("body zone", 1);
        Assert.True(dummy.dead);
        AvatarField.Frames(10.2f);
        Assert.False(dummy.dead);
        Hit("head zone", 67);
        Assert.Equal((true, false), (dummy.dead, dummy.Object.Find("head")!.ActiveSelf));
    }
}
