using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>Monsters on the Arena, beside the player.</summary>
public sealed class MonsterTests : IDisposable
{
    readonly PlayerScript own;

    public MonsterTests()
    {
        AvatarField.Open();
        ArenaWorld.Build();
        AvatarField.EnterAlone();
        own = AvatarField.Enter(Scenes.WithTag("Respawn")[0].Transform.Position);
        AvatarField.Frames(0.2f);
        Zolt.BCS!.gameMode = GameMode.cooperative;
        Zolt.BCS.RebuildPlayersTable(always: true);
        own.vitals.Protect(0);
    }

    public void Dispose() => Runtime.Stop();

    MonsterScript Make(string name, float away)
    {
        var place = Navigation.Within(own.Transform.Position, own.Transform.Position + new Vector3(away, 0, 0));
        var monster = Net.Instantiate(name, place, Quaternion.Identity)!.Get<MonsterScript>()!;
        AvatarField.Frame();
        return monster;
    }

    static DamageMessage Shot(PlayerScript shooter, MonsterScript at, string part, short damage, WeaponType weapon = WeaponType.Melee)
    {
        var zone = at.Object.Find(part)!.Child("hit zone")!;
        return new DamageMessage(shooter, damage, weapon) { attacker = shooter, tr = zone.Transform, damagePos = zone.Transform.Position };
    }

    public static IEnumerable<TheoryDataRow<string>> Kinds() => Table.Read("monsters").Rows.Select(static row => new TheoryDataRow<string>(row["name"]));

    [Theory]
    [MemberData(nameof(Kinds))]
    public void It_comes_and_strikes_and_can_be_shot(string kind)
    {
        var monster = Make(kind, away: 8);
        Patience.Until(() => own.health < own.maxHealth, AvatarField.Frame);
        if (monster is KamikazeScript)
        {
            Assert.True(monster.dead);
            return;
        }
        foreach (var brought in MonsterScript.All.ToArray())
            if (brought != monster) brought.Object.DestroyNow();
        Assert.True(Vector3.Distance(monster.Transform.Position, own.Transform.Position) > 0.8f);
        var from = own.Transform.Position + new Vector3(0, 1.05f, 0);
        var chest = monster.Transform.Position + new Vector3(0, 0.9f, 0);
        Assert.True(Physics.Ray(from, chest - from, out var hit, 5, GameLayerMask.bones));
        Assert.Same(monster, hit.Collider.Object.GetAbove<Pawn>());
        Hits.Strike(hit.Collider, hit.Point, from, new DamageMessage(own, 1000, WeaponType.Melee) { attacker = own });
        Assert.True(monster.dead);
        Assert.Equal(1, own.kills);
        AvatarField.Frames(2.2f);
        Assert.False(monster.IsAlive);
    }

    /// <summary>What each hit costs, and what it loses with its life.</summary>
    [Theory]
    [InlineData("chest", 30, 30, true)]
    [InlineData("head", 5, 20, true)]
    [InlineData("head", 30, 120, false)]
    public void Heads_count_four_times_and_fly_off(string part, short damage, int cost, bool hasHead)
    {
        var walker = Make("Walker", away: 8);
        var left = walker.maxHealth - cost;
        walker.ApplyDamage(Shot(own, walker, part, damage));
        Assert.Equal((left, left <= 0), (walker.health, walker.dead));
        Assert.Equal(hasHead, walker.head!.ActiveSelf);
        var fallen = Scenes.Roots.Where(static root => root.Name == "fallen").ToArray();
        Assert.Equal(left > 0 ? 0 : 1, fallen.Length);
        Assert.All(fallen, body => Assert.Equal(hasHead, body.Find("head") is not null));
    }

    /// <summary>Nobody's hit turns it; a player's does, unless somebody much nearer is there.</summary>
    [Fact]
    public void It_turns_on_whoever_hurts_it()
    {
        var friend = AvatarField.Enter(Scenes.WithTag("Respawn")[5].Transform.Position, [1, new Rooms.PropertyTable { [RoomKeys.Nickname] = "friend" }]);
        friend.Object.Get<BotScript>()?.Enabled = false;
        AvatarField.Frames(0.1f);
        Zolt.BCS!.RebuildPlayersTable(always: true);
        var walker = Make("Walker", away: 12);
        float Way(PlayerScript to) => Vector3.Distance(walker.Transform.Position, to.Transform.Position);
        walker.ApplyDamage(new DamageMessage { damage = 1, damagePos = walker.Transform.Position });
        AvatarField.Frames(1.5f);
        Assert.True(Way(own) < 12);
        friend.Transform.Position = Navigation.Within(walker.Transform.Position, walker.Transform.Position + (walker.Transform.Position - own.Transform.Position));
        var (before, beforeFriend) = (Way(own), Way(friend));
        walker.ApplyDamage(new DamageMessage(friend, 1, WeaponType.Melee) { attacker = friend, damagePos = walker.Transform.Position });
        AvatarField.Frames(2);
        Assert.True(Way(friend) < beforeFriend && Way(own) > before, $"{Way(friend)} of {beforeFriend}, {Way(own)} of {before}");
    }

    [Fact]
    public void Frost_stops_it_for_a_while_and_the_end_of_a_battle_for_good()
    {
        var walker = Make("Walker", away: 12);
        AvatarField.Frames(1);
        float Moved(float seconds)
        {
            var from = walker.Transform.Position;
            AvatarField.Frames(seconds);
            return Vector3.Distance(from, walker.Transform.Position);
        }

        walker.Freeze(new FreezeStruct(0, 1));
        Assert.InRange(Moved(0.9f), 0, 0.01f);
        Assert.InRange(Moved(1), 0.5f, 3);
        walker.Block();
        Assert.InRange(Moved(1), 0, 0.01f);
    }

    [Fact]
    public void A_ghost_leaps_to_somebody_when_it_has_lost_enough()
    {
        var ghost = Make("Ghost", away: 20);
        ghost.ApplyDamage(Shot(own, ghost, "chest", 30));
        AvatarField.Frames(1);
        Assert.True(Vector3.Distance(ghost.Transform.Position, own.Transform.Position) > 10);
        ghost.ApplyDamage(Shot(own, ghost, "chest", 20));
        AvatarField.Frames(1);
        Assert.True(Vector3.Distance(ghost.Transform.Position, own.Transform.Position) < 9);
    }

    [Fact]
    public void A_bloater_bursts_when_it_dies()
    {
        var bloater = Make("Bloater", away: 1.5f);
        bloater.ApplyDamage(Shot(own, bloater, "chest", 500));
        AvatarField.Frames(0.1f);
        Assert.True(own.health < own.maxHealth);
    }

    /// <summary>Two are born at the player's feet and bar the way. He doesn't move, and shoots whoever is nearest.</summary>
    [Fact]
    public void Those_behind_come_on_when_the_first_have_fallen()
    {
        own.vitals.Protect(1000);
        float[] places = [0, 0, 6, 7, 8, 9, 10];
        var pack = places.Select(away => Make("Walker", away)).ToList();
        AvatarField.Frames(8);
        for (; pack.Count > 0; pack.RemoveAt(0))
        {
            float Way(MonsterScript walker) => Vector3.Distance(walker.Transform.Position, own.Transform.Position);
            pack.Sort((one, other) => Way(one).CompareTo(Way(other)));
            for (var waited = 0f; waited < 8 && Way(pack[0]) > pack[0].distToHit; waited += 0.02f) AvatarField.Frame();
            Assert.True(Way(pack[0]) <= pack[0].distToHit, $"{pack.Count} stand {Way(pack[0]):0.0} blocks away.");
            pack[0].ApplyDamage(new DamageMessage { damage = 1000 });
        }
    }

    /// <summary>It has no body that others run into, but traps feel it.</summary>
    [Fact]
    public void A_mine_goes_off_under_it()
    {
        const int mine = 6;
        Zolt.GPS!.inventarItems[mine] = 1;
        Assert.True(own.DoUseMagic(mine, default));
        AvatarField.Frames(5.5f);                        // it is live now
        var laid = Scenes.First<MinaScript>()!.Transform.Position;
        own.Transform.Position = Navigation.Within(own.Transform.Position, laid + new Vector3(7, 0, 0));
        var walker = Net.Instantiate("Walker", Navigation.Within(laid, laid - new Vector3(6, 0, 0)), Quaternion.Identity)!.Get<MonsterScript>()!;
        Patience.Until(() => walker.dead, AvatarField.Frame);
        Assert.Equal(1, own.kills);
    }
}
