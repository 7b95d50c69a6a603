using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The weapons as they are held, dropped and shown in the shop: the drawn model with what makes it shoot.</summary>
static class WeaponTemplates
{
    const float HeardFully = 1.5f, HeardUpTo = 32;

    static readonly Color fire = Color.Hex(0xFFD27A), embers = Color.Hex(0xFF8A3C), brass = Color.Hex(0xD9A441), bladeLight = Color.Hex(0x38B6FF);
    static readonly Material glowing = new(MaterialKind.Additive) { Name = "muzzle" }, solid = new(MaterialKind.Transparent) { Name = "cases" };

    /// <summary>Registers the weapons by their paths, and by their mere names, under which references look for them.</summary>
    public static void Register()
    {
        foreach (var row in Table.Read("weapons").Rows)
            foreach (var name in (string[])[$"Weapons/{row["model"]}", row["model"]]) Assets.Register(name, () => Build(row));
    }

    static SceneObject Build(TableRow row)
    {
        var name = $"Weapons/{row["model"]}";
        var model = Models.Build(name);
        var muzzle = new SceneObject("ShootPoint");
        muzzle.Transform.LocalPosition = Muzzle(model);
        var weapon = Script(row);
        weapon.shotPointTr = muzzle;
        (weapon.shot, weapon.pitch) = (Clip(row["sound"]), row.Float("pitch"));
        if (weapon is WeaponRPGScript launcher) launcher.rocket = model.Find("rocket");
        model.Add(weapon);
        model.Add(muzzle);
        model.Add(new SceneObject("sound") { Parts = { new SoundSource { NearDistance = HeardFully, FarDistance = HeardUpTo } } });
        if (weapon is not MeleeWeapon) AddFire(weapon, muzzle, model);
        if (weapon is not MeleeWeapon && row["rarity"] == "legendary") model.Add(KillCounter());
        if (row["projectile"] == "light") model.Add(Glow(muzzle.Transform.LocalPosition));
        if (Weapons.TakesModules(row.Name<InventoryScript.WeaponGroup>("group")) && Models.Load(name) is { } drawing) WeaponModules.Add(model, drawing);
        return model;
    }

    static WeaponScript Script(TableRow row) => row["projectile"] switch
    {
        "blow" or "light" => new MeleeWeapon(),
        "bullet" => new WeaponScript { bulletGoPrefab = Bullets.OfFoe, bulletGoBluePrefab = Bullets.OfFriend },
        "laser" => new WeaponScript { bulletGoPrefab = Bullets.Laser },
        "lightning" => new WeaponScript { bulletGoPrefab = Bullets.Lightning },
        "rocket" => new WeaponRPGScript { bulletGoPrefab = Charges.Rocket },
        "missile" => new PTURSWeapon { bulletGoPrefab = Charges.Missile },
        "grenade" => new GrenadeWeapon { bulletGoPrefab = Charges.LauncherGrenade },
        "bomb" => new WeaponBomb(),
        _ => throw row.Fault("projectile", "it is none of bullet, laser, lightning, rocket, missile, grenade, bomb, blow and light"),
    };

    static void AddFire(WeaponScript weapon, SceneObject muzzle, SceneObject model)
    {
        (weapon.shotstil, weapon.reload, weapon.empty) = (Clip("shot-silent"), Clip("reload-out"), Clip("empty"));
        weapon.muzzleFlash = Flame();
        weapon.lightObj = new PointLight { Color = fire, Range = 5, Intensity = 1.6f, Enabled = false };
        weapon.shells = Cases();
        muzzle.Add(weapon.muzzleFlash);
        muzzle.Add(weapon.lightObj);
        var side = new SceneObject("cases") { Parts = { weapon.shells } };
        side.Transform.LocalAngles = new Vector3(-50, 90, 0);
        model.Add(side);
    }

    static SceneObject KillCounter()
    {
        var display = new WorldText { Size = 0.32f, Color = fire };
        var counter = new SceneObject("kill counter") { Parts = { display, new StatTrack { infoText = display, CountCell = 2 } } };
        counter.Transform.LocalPosition = new Vector3(0, 0.25f, 0.5f);
        return counter;
    }

    /// <summary>Around a blade, from the hilt to its point.</summary>
    static SceneObject Glow(Vector3 point)
    {
        var glow = new LineRenderer
        {
            Material = Bullets.Glow(bladeLight),
            Local = true,
            Points = [point with { Z = point.Z * 0.15f }, point],
            StartWidth = 0.42f,
            EndWidth = 0.36f,
        };
        return new SceneObject("glow") { Parts = { glow, new LightSwordScript() } };
    }

    static ParticleEmitter Flame() => new()
    {
        Material = glowing,
        PlaysOnWake = false,
        Loop = false,
        Rate = 0,
        Burst = 5,
        Speed = 4,
        Spread = 16,
        Life = 0.07f,
        StartSize = 0.4f,
        EndSize = 0.16f,
        StartColor = fire,
        EndColor = embers.WithAlpha(0.4f),
        Most = 12,
    };

    static ParticleEmitter Cases() => new()
    {
        Material = solid,
        PlaysOnWake = false,
        Loop = false,
        Rate = 0,
        Speed = 2.6f,
        Spread = 14,
        Gravity = 12,
        Life = 0.6f,
        StartSize = 0.07f,
        EndSize = 0.07f,
        StartColor = brass,
        EndColor = brass,
        Most = 12,
    };

    /// <summary>The middle of what is farthest ahead.</summary>
    static Vector3 Muzzle(SceneObject model)
    {
        var end = new Vector3(0, 0, float.MinValue);
        var corners = 0;
        foreach (var part in model.AllBelow<MeshRenderer>())
            foreach (var vertex in part.Mesh?.Vertices ?? [])
            {
                var corner = part.Object == model ? vertex : part.Transform.PointToWorld(vertex);
                if (corner.Z > end.Z + 1e-4f) (end, corners) = (corner, 1);
                else if (corner.Z > end.Z - 1e-4f) (end, corners) = ((end * corners + corner) / (corners + 1), corners + 1);
            }
        return corners == 0 ? Vector3.Zero : end;
    }

    static SoundClip? Clip(string name) => Assets.Load<SoundClip>($"Sounds/{name}");
}
