using System.Numerics;
using Vantor.Content;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>A shooter with every weapon of the game, and things to shoot at. No room, no world.</summary>
sealed class ShootingRange : IDisposable
{
    public InventoryScript Catalogue { get; } = CatalogueContent.Build();
    public GameParamsScript Profile { get; } = new();
    public PlayerScript Shooter { get; }

    public ShootingRange()
    {
        Runtime.Start(headless: true);
        BuiltContent.OpenAll();
        GameContent.Register("Arena");
        foreach (var part in new Component[] { Catalogue, Profile, new BattleControllerScript() })
            Scenes.Add(new SceneObject(part.GetType().Name) { Parts = { part } });
        Catalogue.Init();
        Shooter = Add(Vector3.Zero);
        Runtime.Frame(0.02f);
    }

    public static PlayerScript Add(Vector3 place)
    {
        var muzzle = new SceneObject("muzzle");
        muzzle.Transform.LocalPosition = new Vector3(0, 1.05f, 0.3f);
        var hand = new SceneObject("hand");
        var avatar = new PlayerScript { type = Pawn.Local, shotPoint = muzzle, weaponObjHand = hand };
        Scenes.Add(new SceneObject("shooter") { Parts = { avatar, muzzle, hand } });
        avatar.Transform.Position = place;
        return avatar;
    }

    public WeaponScript Take(int weapon, params int[] modules)
    {
        Shooter.ChangeWeapon(WeaponScript.encodeS64(new WeaponScript { weaponId = weapon, currentSetup = [.. modules, .. Enumerable.Repeat(-1, WeaponScript.SetupSlots - modules.Length)] }));
        return Shooter.weaponGOScript ?? throw new InvalidOperationException($"There is no weapon {weapon}.");
    }

    /// <summary>One shot straight ahead; the bullet judges in the next frame.</summary>
    public void Shoot()
    {
        var (origin, direction) = Shooter.getCamRay();
        Shooter.CreateShot(origin, direction);
        for (var frame = 0; frame < 40; frame++) Runtime.Frame(0.02f);
    }

    public void Dispose() => Runtime.Stop();

    /// <summary>Stands, and counts what hits it.</summary>
    public sealed class Dummy : Pawn
    {
        public readonly List<(int Damage, int Weapon)> Hits = [];
        public int Frozen { get; private set; }

        public static Dummy At(Vector3 place, int boxes = 1)
        {
            var dummy = new Dummy();
            var capsule = new CapsuleCollider { Radius = 0.3f, Height = 1.7f, Center = new Vector3(0, 0.85f, 0) };
            var body = new SceneObject("dummy") { Layer = Layers.Player, Parts = { dummy, capsule } };
            body.Transform.LocalPosition = place;
            for (var i = 0; i < boxes; i++)
            {
                var box = new BoxCollider { Center = new Vector3(0, 0.85f, 0), Size = new Vector3(0.6f, 1.7f, 0.4f) };
                body.Add(new SceneObject("bone") { Layer = Layers.Bones, Parts = { box } });
            }
            Scenes.Add(body);
            return dummy;
        }

        void ApplyDamage(DamageMessage hit) => Hits.Add((hit.damage, hit.weaponType));
        void Freeze(FreezeStruct frost) => Frozen++;
    }
}
