using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content.Tests;

/// <summary>What players set down: whom it spares, what it does, and when it is gone.</summary>
public sealed class DeviceTests : IDisposable
{
    const int Own = 0, Foe = 1;

    readonly PlayerScript own, other;
    readonly Vector3 here;

    public DeviceTests()
    {
        AvatarField.Open();
        AvatarField.MakePlain();
        ArenaWorld.Build();
        AvatarField.EnterAlone();
        here = Scenes.WithTag("Respawn")[0].Transform.Position;
        own = AvatarField.Enter(here);
        other = AvatarField.Enter(here + new Vector3(8, 0, 0), [Foe, new PropertyTable { [RoomKeys.Nickname] = "other" }]);
        AvatarField.Frames(0.3f);
        other.Object.Get<BotScript>()?.Enabled = false;
        own.SetTeam(Own);
        foreach (var avatar in (PlayerScript[])[own, other])
        {
            avatar.vitals.Begin(1000);
            avatar.vitals.Protect(0);
        }
    }

    public void Dispose() => Runtime.Stop();

    SceneObject Lay(string device, Vector3 place, int item)
    {
        var made = Net.Instantiate(device, place, Quaternion.Identity)!;
        made.Tag = MagicItem.DeviceTag;
        made.Send(Messages.Owner, own);
        made.Send(Messages.Prepare, item);
        return made;
    }

    static void Set(GameMode mode) => (Zolt.BCS!.gameMode, Zolt.BCS.gameType) = (mode, mode switch { GameMode.teams => GameType.teams, GameMode.cooperative => GameType.survival, _ => GameType.shooter });

    [Theory]
    [InlineData("Mine", 6, GameMode.shooter, Foe, true)]
    [InlineData("Mine", 6, GameMode.teams, Foe, true)]
    [InlineData("Mine", 6, GameMode.teams, Own, false)]
    [InlineData("Mine", 6, GameMode.cooperative, Foe, false)]
    [InlineData("LaserMine", 9, GameMode.shooter, Foe, true)]
    [InlineData("LaserMine", 9, GameMode.teams, Own, false)]
    [InlineData("Trap", 25, GameMode.shooter, Foe, true)]
    [InlineData("Trap", 25, GameMode.teams, Own, false)]
    [InlineData("Trap", 25, GameMode.cooperative, Foe, false)]
    public void Only_foes_set_it_off_and_not_before_it_is_armed(string device, int item, GameMode mode, int team, bool goesOff)
    {
        Set(mode);
        other.team = team;
        var place = here + new Vector3(0, 0, 6);
        var laid = Lay(device, place, item);
        other.Transform.Position = place + new Vector3(0, 0, 0.2f);
        AvatarField.Frames(1);
        Assert.Equal(1000, other.health);
        other.Transform.Position = place + new Vector3(6, 0, 0);
        own.Transform.Position = place;                              // its owner may stand on it
        AvatarField.Frames(5);
        Assert.Equal(1000, own.health);
        own.Transform.Position = here;
        other.Transform.Position = place + new Vector3(0, 0, 0.2f);
        AvatarField.Frames(7.5f);
        Assert.Equal((goesOff, !goesOff), (other.health < 1000, laid.IsAlive));
    }

    [Theory]
    [InlineData("Mine")]
    [InlineData("LaserMine")]
    [InlineData("BarbedWire")]
    public void Friends_see_it_as_well_as_foes(string device)
    {
        Set(GameMode.teams);
        other.team = Foe;
        foreach (var owner in (PlayerScript[])[own, other])
        {
            var laid = Net.Instantiate(device, here, Quaternion.Identity)!;
            laid.Send(Messages.Owner, owner);
            Assert.NotEmpty(laid.AllBelow<MeshRenderer>());
        }
    }

    [Fact]
    public void A_thrown_mine_comes_to_lie_upright_and_goes_off_under_a_foe()
    {
        for (var force = 2; force < 12; force++)
        {
            own.Transform.Position = here;
            other.Transform.Position = here + new Vector3(20, 0, 0);
            AvatarField.Frames(0.1f);
            other.vitals.Refill();
            var laid = Zolt.ASS3!.gameItemsGO[6]!.Prototype.Get<MagicItem>()!.Use(own, new Vector3(0.1f * force, 3, force))!;
            AvatarField.Frames(5.2f);
            Assert.True(laid.Transform.Up.Y > 0.9f, $"thrown with {force} it lies {laid.Transform.Up}");
            other.Transform.Position = laid.Transform.Position + new Vector3(0, 0.1f, 0);
            AvatarField.Frames(1);
            Assert.True(other.health < 1000, $"thrown with {force} it does nothing");
        }
    }

    /// <summary>Damage at so many blocks from the middle; each victim is hit once, however many parts he has.</summary>
    [Theory]
    [InlineData("Mine", 6, 0, 100, 120)]
    [InlineData("Mine", 6, 2, 40, 90)]
    [InlineData("Mine", 6, 4, 0, 0)]
    [InlineData("TNT", 8, 2.5f, 140, 150)]                           // the whole of it up to four fifths
    [InlineData("TNT", 8, 3.8f, 1, 30)]
    [InlineData("Trap", 25, 1, 20, 50)]
    public void A_blast_fades_with_the_distance(string device, int item, float away, int least, int most)
    {
        var place = here + new Vector3(0, 0, 6);
        var laid = Lay(device, place, item);
        AvatarField.Frames(0.1f);
        other.Transform.Position = place + new Vector3(away, 0, 0);
        if (device == "Mine") laid.Send(Messages.Damage, new DamageMessage());           // a shot sets it off at once
        if (device == "Trap") laid.Get<TrapScript>()!.DoExplosion();
        AvatarField.Frames(5.2f);
        Assert.InRange(1000 - other.health, least, most);
    }

    [Theory]
    [InlineData("TNT", 8, Own, false), InlineData("TNT", 8, Foe, true)]
    [InlineData("Trap", 25, Own, false), InlineData("Trap", 25, Foe, true)]
    public void A_charge_spares_friends_and_hurts_foes_also_when_its_owner_has_fallen(string device, int item, int team, bool hurts)
    {
        Set(GameMode.teams);
        other.team = team;
        var laid = Lay(device, here + new Vector3(0, 0, 6), item);
        other.Transform.Position = laid.Transform.Position + new Vector3(1, 0, 0);
        AvatarField.Frames(0.1f);
        if (hurts) own.Die(0, 0, false, 0, 0);
        if (device == "Trap") laid.Get<TrapScript>()!.DoExplosion();
        AvatarField.Frames(5.2f);
        Assert.Equal(hurts, other.health < 1000);
    }

    [Fact]
    public void Thrown_wire_lies_before_the_wall_tears_at_foes_and_wears_out()
    {
        var laid = Lay("BarbedWire", here + new Vector3(0, 1.2f, 0), 7);
        laid.Send(Messages.Throw, new Vector3(-60, 3, 0));           // far beyond the map
        AvatarField.Frames(1.5f);
        var place = laid.Transform.Position;
        Assert.True(Physics.Ray(place + new Vector3(0, 0.5f, 0), -Vector3.UnitY, out var ground, 1, GameLayerMask.solid));
        Assert.InRange(ground.Distance, 0.45f, 0.55f);
        other.Transform.Position = place;
        AvatarField.Frames(1.1f);
        Assert.InRange(1000 - other.health, 20, 30);
        Assert.Equal(1000, own.health);
        own.Die(0, 0, false, 0, 0);                                  // it outlives him
        AvatarField.Frames(6);
        Assert.InRange(1000 - other.health, 90, 100);
        Assert.False(laid.IsAlive);
    }

    [Fact]
    public void Blades_cut_wire_and_bullets_do_not()
    {
        const int rifle = 35, knife = 34;
        var laid = Lay("BarbedWire", here + new Vector3(0, 0, 4), 7);
        AvatarField.Frames(0.1f);
        laid.Send(Messages.Damage, new DamageMessage { damage = 500, weaponType = rifle });
        AvatarField.Frames(0.1f);
        Assert.True(laid.IsAlive);
        laid.Send(Messages.Damage, new DamageMessage { damage = 60, weaponType = knife });
        AvatarField.Frames(0.1f);
        Assert.False(laid.IsAlive);
    }

    [Fact]
    public void A_turret_shoots_at_foes_in_sight_for_its_owner_and_falls_to_their_shots()
    {
        other.Transform.Position = here + new Vector3(0, 0, 6);
        var turret = Lay("Turret", here + new Vector3(0, 0, 1), 10);
        AvatarField.Frames(6);
        Assert.InRange(1000 - other.health, 60, 120);
        Assert.Equal(1000, own.health);
        turret.Send(Messages.Damage, new DamageMessage { damage = 500, id_killer = own.onlineId });
        AvatarField.Frames(0.1f);
        Assert.False(turret.Get<AutoCanon>()!.dead);
        for (var shot = 0; shot < 10; shot++) turret.Send(Messages.Damage, new DamageMessage { damage = 10, id_killer = other.onlineId });
        AvatarField.Frames(0.1f);
        Assert.True(turret.Get<AutoCanon>()!.dead);
        AvatarField.Frames(2.2f);
        Assert.False(turret.IsAlive);
    }
}
