using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>A gun with two barrels and a shield. It stands in the map itself, beside a square.</summary>
static class MountedGun
{
    /// <summary>Blocks over the ground; a shot flies level from there as from a figure's hands.</summary>
    const float Axis = 1.05f;

    const float Ground = -0.5f;                  // of the cell in which a map's item stands

    public static SceneObject Build()
    {
        SceneObject[] barrels = [Barrel(-0.1f), Barrel(0.1f)];
        SceneObject[] muzzles = [Muzzle(-0.1f), Muzzle(0.1f)];
        var seat = At("seat", new Vector3(0, Ground + 0.1f, -0.1f));
        var shield = new BoxCollider { Center = new Vector3(0, 0.08f, 0.6f), Size = new Vector3(1.1f, 0.75f, 0.1f) };
        var platform = At("gun", new Vector3(0, Ground + Axis, 0), Look("Vehicles/gun"), shield);
        foreach (var part in (SceneObject[])[.. barrels, .. muzzles]) platform.Add(part);
        var turntable = At("post", new Vector3(0, Ground, 0), Look("Vehicles/gun-post"));
        return new SceneObject("Gun")
        {
            Layer = Layers.Vehicle,
            Parts =
            {
                new ItemPropsScript(),
                new NetView(),
                new SimpleTurelScript
                {
                    initMaxHealth = 200,
                    driverTransform = [seat],
                    driverCanUseOwnWeapon = [false],
                    driverExitVector = [new Vector3(0, 0.1f, -1)],
                    platform = platform,
                    turntable = turntable,
                    turrelGun = barrels,
                    turrelShoot = muzzles,
                    bulletTemplate = Bullets.OfFriend,
                    damage = 14,
                    distance = 30,
                },
                At("plate", new Vector3(0, Ground, 0), Look("Vehicles/gun-plate"), new BoxCollider { Center = new Vector3(0, 0.06f, 0), Size = new Vector3(1.2f, 0.12f, 1.2f) }),
                turntable,
                platform,
                seat,
            },
        };
    }

    static LateDrawing Look(string drawing) => new() { drawing = drawing };

    static SceneObject At(string name, Vector3 place, params Component[] parts)
    {
        var part = new SceneObject(name) { Layer = Layers.Vehicle, Transform = { LocalPosition = place } };
        foreach (var component in parts) part.Add(component);
        return part;
    }

    static SceneObject Barrel(float x) => At("barrel", new Vector3(x, 0, 0.9f), Look("Vehicles/gun-barrel"));

    static SceneObject Muzzle(float x) =>
        At("muzzle", new Vector3(x, 0, 1.75f), new SoundSource { Clip = Assets.Load<SoundClip>("Sounds/shot-machine-gun"), FarDistance = 40 });
}
