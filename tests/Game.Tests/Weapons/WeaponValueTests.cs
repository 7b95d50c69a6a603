using Vantor.Engine;

namespace Vantor.Game.Tests;

public class WeaponValueTests
{
    const int AssaultRifle = 10, Pistol = 0;
    const int Scope = 0, Holo = 1, RedDot = 2, Silencer = 4, FlashHider = 5, Laser = 7, Lamp = 8, QuickMagazine = 9, BigMagazine = 10;

    static int[] Setup(params (WeaponUpgradeGroup Slot, int Module)[] modules)
    {
        int[] setup = [-1, -1, -1, -1, -1, -1];
        foreach (var (slot, module) in modules) setup[(int)slot] = module;
        return setup;
    }

    [Fact]
    public void Modules_change_this_weapon_and_no_other()
    {
        using var range = new ShootingRange();
        var bare = range.Take(AssaultRifle);
        var (accuracy, clip, reload) = (bare.WeaponAccuracy, bare.clipSize, bare.reloadPerSec);
        Assert.False(bare.sniper || bare.isLaser || bare.isSilencer);

        var fitted = range.Take(AssaultRifle, Setup((WeaponUpgradeGroup.pricel, RedDot), (WeaponUpgradeGroup.dulo, Silencer),
            (WeaponUpgradeGroup.light, Laser), (WeaponUpgradeGroup.ammo, BigMagazine)));
        Assert.Equal(accuracy * 0.92f * 0.95f * 0.93f, fitted.WeaponAccuracy, 0.001f);
        Assert.Equal(clip + 10, fitted.clipSize);
        Assert.True(fitted is { sniper: true, isLaser: true, isSilencer: true });

        Assert.Equal(reload * 0.4f, range.Take(AssaultRifle, Setup((WeaponUpgradeGroup.ammo, QuickMagazine))).reloadPerSec, 0.001f);
        Assert.False(range.Take(AssaultRifle, Setup((WeaponUpgradeGroup.pricel, Holo))).sniper);
        Assert.True(range.Take(AssaultRifle, Setup((WeaponUpgradeGroup.light, Lamp))).sniper);
        Assert.False(range.Take(Pistol, Setup((WeaponUpgradeGroup.pricel, RedDot))).sniper);

        var again = range.Take(AssaultRifle);
        Assert.Equal((accuracy, clip, reload), (again.WeaponAccuracy, again.clipSize, again.reloadPerSec));
        Assert.False(again.sniper || again.isLaser || again.isSilencer);
    }

    /// <summary>Taking a weapon in hand again adds no second light, and a scope glints only where one looks through it.</summary>
    [Fact]
    public void Lamp_laser_and_scope_shine_while_they_are_on_it()
    {
        using var range = new ShootingRange();
        Assets.Load<Template>("Assets6")!.Spawn();
        int Lights(int weapon, params int[] modules) => range.Take(weapon, modules).Object.AllBelow<PointLight>().Count(static light => light.Enabled);

        Assert.Equal((1, 1, 0), (Lights(AssaultRifle, -1, -1, -1, Lamp), Lights(AssaultRifle, -1, -1, -1, Laser), Lights(AssaultRifle)));
        Assert.Equal((2, 1), (Lights(AssaultRifle, -1, Scope, -1, Lamp), Lights(Pistol, -1, Scope, -1, Lamp)));
    }

    [Fact]
    public void A_flash_hider_hides_the_shooter_but_only_a_silencer_is_quiet()
    {
        using var range = new ShootingRange();
        Assert.True(range.Take(AssaultRifle, -1, -1, FlashHider) is { isSilencer: true, isQuiet: false });
        Assert.True(range.Take(AssaultRifle, -1, -1, Silencer) is { isSilencer: true, isQuiet: true });
    }

    /// <summary>The player's talent, modules and weapon levels are no gift for the bots that his machine runs.</summary>
    [Fact]
    public void Talents_are_those_of_who_holds_the_weapon()
    {
        using var range = new ShootingRange();
        var strong = range.Catalogue.chars.FindIndex(character => character.setPerk == CharDescObj.CharPerk.hitdamage);
        var filled = range.Catalogue.chars.FindIndex(character => character.setPerk == CharDescObj.CharPerk.addclipandfalldamage);
        var plain = range.Catalogue.chars.FindIndex(character => character.setPerk is CharDescObj.CharPerk.regeneration or CharDescObj.CharPerk.explosion);
        range.Profile.playerChar = strong;
        (int Damage, int Clip) Of(int character, int type)
        {
            var holder = ShootingRange.Add(default);
            holder.type = type;
            holder.BeCharacter(character);
            holder.ChangeWeapon(AssaultRifle, -1);
            return (holder.weaponGOScript!.Damage, holder.weaponGOScript.clipSize);
        }
        range.Catalogue.weaponParams[AssaultRifle].currentLevelIndex = 3;
        Assert.Equal((17, 30), Of(plain, Pawn.Remote));
        Assert.Equal((20, 30), Of(plain, Pawn.Local));
        Assert.Equal((26, 30), Of(strong, Pawn.Local));
        Assert.Equal((17, 60), Of(filled, Pawn.Remote));
    }

    [Fact]
    public void The_code_names_weapon_and_modules()
    {
        var weapon = new WeaponScript { weaponId = 3, currentSetup = [2, -1, 0, -1, -1, 5] };
        Assert.Equal(0x0006_0000_0100_0303, WeaponScript.encodeS64(weapon));
        Assert.Equal(weapon.currentSetup, WeaponScript.decodeS64(WeaponScript.encodeS64(weapon)));
        Assert.Equal([-1, -1, -1, -1, -1, -1], WeaponScript.decodeS64(WeaponScript.encodeS64(null)));
        Assert.Equal((44L, 1L << 40, 0L, 0L), (WeaponScript.ToS64(300), WeaponScript.ToS64(1L << 40), WeaponScript.ToS64("w3"), WeaponScript.ToS64(null)));
    }
}
