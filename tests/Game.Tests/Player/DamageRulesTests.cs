using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

public sealed class DamageRulesTests : IDisposable
{
    const int Own = 5, Other = 7, Monster = -9;

    readonly PlayerScript victim;

    public DamageRulesTests()
    {
        Runtime.Start(headless: true);
        victim = new SceneObject("victim").Add(new PlayerScript { onlineId = Own, team = 1 });
    }

    public void Dispose() => Runtime.Stop();

    [Theory]
    [InlineData(GameType.shooter, Other, 1, false)]
    [InlineData(GameType.gungame, Other, 1, false)]
    [InlineData(GameType.teams, Other, 1, true)]
    [InlineData(GameType.teams, Other, 0, false)]
    [InlineData(GameType.captureTheFlag, Other, 1, true)]
    [InlineData(GameType.dominating, Other, 0, false)]
    [InlineData(GameType.survival, Other, 0, true)]
    [InlineData(GameType.survival, Monster, Pawn.MonsterTeam, false)]
    [InlineData(GameType.mission, Monster, 1, true)]
    [InlineData(GameType.shooter, Own, 0, true)]
    [InlineData(GameType.teams, DamageMessage.Environment, 1, false)]
    [InlineData(GameType.survival, DamageMessage.Environment, -1, false)]
    public void A_mode_spares_friends(GameType type, int killer, int team, bool spared)
    {
        var hit = new DamageMessage { id_killer = killer, team = team, damagePos = Vector3.One };
        Assert.Equal(spared, DamageRules.Spares(victim, hit, GameRules.Of(type)));
        hit.damagePos = new Vector3(0, DamageRules.BelowWorld, 0);
        Assert.False(DamageRules.Spares(victim, hit, GameRules.Of(type)), "who falls out of the world dies everywhere");
    }

    /// <summary>Of 100 from a weapon that reaches 20.</summary>
    [Theory]
    [InlineData(InventoryScript.WeaponGroup.assault, 20, 100)]
    [InlineData(InventoryScript.WeaponGroup.shotgun, 10, 100)]
    [InlineData(InventoryScript.WeaponGroup.shotgun, 20, 50)]
    [InlineData(InventoryScript.WeaponGroup.tactical, 8, 50)]
    [InlineData(InventoryScript.WeaponGroup.tactical, 12, 66)]
    [InlineData(InventoryScript.WeaponGroup.tactical, 18, 100)]
    public void Distance_takes_its_share(InventoryScript.WeaponGroup group, float distance, short left) =>
        Assert.Equal(left, DamageRules.AtDistance(100, new WeaponParamsObj { weaponGroup = group, Distance = 20 }, distance, new GameParamsScript()));

    /// <summary>A vest stops 20 percent, boots 50, and the vest's whole set another 50 of rifles.</summary>
    [Theory]
    [InlineData(0.7f, true, false, -1, 80)]
    [InlineData(0.1f, true, false, -1, 80)]
    [InlineData(0.1f, true, true, -1, 50)]
    [InlineData(0.7f, false, true, -1, 100)]
    [InlineData(0.7f, true, true, (int)InventoryScript.WeaponGroup.assault, 40)]
    [InlineData(0.7f, true, true, (int)InventoryScript.WeaponGroup.pistol, 80)]
    public void Armour_takes_its_share(float height, bool hasVest, bool hasBoots, int group, short left)
    {
        var dress = new DressScript { setKind = ArmorDescObj.SetKind.Set2 };
        if (hasVest)
            dress.ado[1] = new ArmorDescObj { armor = 20, setKind = ArmorDescObj.SetKind.Set2, setPerk = ArmorDescObj.SetPerk.assault, perkAmmount = 50 };
        if (hasBoots) dress.ado[2] = new ArmorDescObj { armor = 50, setKind = ArmorDescObj.SetKind.Set1 };
        var weapon = group < 0 ? null : new WeaponParamsObj { weaponGroup = (InventoryScript.WeaponGroup)group };
        Assert.Equal(left, DamageRules.ThroughArmour(100, new CharDescObj(), dress, height, weapon));
    }
}
