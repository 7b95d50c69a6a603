using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The friends' truck in a survival battle, with supplies along its sides.</summary>
static class SupplyCar
{
    const float Ground = -0.5f;                  // of the cell that it stands in
    const float Side = 1.02f, Shelf = 0.55f;

    static readonly Color
        paint = Color.Hex(0x4F7A4A), dark = Color.Hex(0x3A5B37), tyre = Color.Hex(0x1E232B), glass = Color.Hex(0x9FD0EA), lamp = Color.Hex(0xFFE9A8),
        white = Color.Hex(0xF2F5F7), red = Color.Hex(0xE5544B), brass = Color.Hex(0xE0A93A), steel = Color.Hex(0x6B7684);

    public static SceneObject Build()
    {
        ItemProxy[] supplies =
        [
            Supply(ItemProxy.RespItemType.health, -Side, 0.5f, white, red), Supply(ItemProxy.RespItemType.ammo, -Side, -0.6f, steel, brass),
            Supply(ItemProxy.RespItemType.health, Side, 0.5f, white, red), Supply(ItemProxy.RespItemType.grenade, Side, -0.6f, dark, brass, KnownEntries.FragGrenade),
            Supply(ItemProxy.RespItemType.mine, 0, -2.05f, brass, tyre, KnownEntries.Mine),
        ];
        var whole = new SceneObject("whole") { Parts = { Truck(paint, dark).Renderer(), Siren() } };
        foreach (var supply in supplies) whole.Add(supply.Object);
        var wreck = new SceneObject("wreck") { ActiveSelf = false, Parts = { Truck(tyre, Color.Hex(0x2C2622)).Renderer() }, Transform = { LocalAngles = new Vector3(0, 0, 6) } };
        var car = new SceneObject("supply car")
        {
            Tag = "AmmoCar",
            Parts =
            {
                new ItemPropsScript(),
                new NetView(),
                new BoxCollider { Center = new Vector3(0, Ground + 0.85f, 0), Size = new Vector3(1.7f, 1.7f, 3.6f) },
                new AmmoCar { respItems = supplies, whole = whole, wreck = wreck, sirenSource = whole.GetBelow<SoundSource>() },
                whole,
                wreck,
            },
        };
        // Ways don't know of it: these make monsters go around.
        foreach (var z in new[] { -1.1f, 0, 1.1f })
            car.Add(new SceneObject("obstacle") { Transform = { LocalPosition = new Vector3(0, Ground, z) }, Parts = { new NavigationAgent { Radius = 1, Stopped = true } } });
        return car;
    }

    static BoxMesh Truck(Color body, Color below)
    {
        var truck = new BoxMesh();
        void Box(float x, float y, float z, float width, float height, float length, Color color) =>
            truck.Add(new Vector3(x, Ground + y, z), new Vector3(width, height, length), color);

        Box(0, 0.5f, 0, 1.5f, 0.3f, 3.6f, below);
        Box(0, 1.1f, 1.2f, 1.6f, 0.9f, 1.1f, body);
        Box(0, 1.25f, 1.77f, 1.3f, 0.45f, 0.06f, glass);
        Box(0, 0.72f, -0.6f, 1.6f, 0.14f, 2.3f, body);
        foreach (var side in new[] { -1, 1 })
        {
            Box(side * 0.76f, 1, -0.6f, 0.08f, 0.5f, 2.3f, body);
            Box(side * 0.5f, 0.72f, 1.79f, 0.3f, 0.2f, 0.06f, lamp);
            foreach (var axle in new[] { -1.1f, 1.15f }) Box(side * 0.72f, 0.35f, axle, 0.3f, 0.7f, 0.7f, tyre);
        }
        Box(0, 1, -1.72f, 1.6f, 0.5f, 0.08f, body);
        return truck;
    }

    static SceneObject Siren() => new("siren")
    {
        Transform = { LocalPosition = new Vector3(0, Ground + 1.65f, 1.2f) },
        Parts = { new SoundSource { Clip = Assets.Load<SoundClip>("Sounds/siren"), FarDistance = 60 }, new PointLight { Color = Color.Hex(0xFFB02E), Range = 6 } },
    };

    /// <summary>A crate on a shelf at the truck's side, with the sign of what is in it.</summary>
    static ItemProxy Supply(ItemProxy.RespItemType type, float x, float z, Color box, Color sign, FastInventar? entry = null)
    {
        var crate = new BoxMesh();
        crate.Add(Vector3.Zero, new Vector3(0.5f, 0.5f, 0.7f), box);
        crate.Add(Vector3.Zero, new Vector3(0.54f, 0.14f, 0.42f), sign);
        if (type == ItemProxy.RespItemType.health) crate.Add(Vector3.Zero, new Vector3(0.54f, 0.42f, 0.14f), sign);
        crate.Add(new Vector3(0, 0.26f, 0), new Vector3(0.3f, 0.04f, 0.12f), sign);
        var proxy = new ItemProxy { type = type, entry = entry ?? FastInventar.NONE };
        _ = new SceneObject($"{type}")
        {
            Layer = Layers.Item,
            Transform = { LocalPosition = new Vector3(x, Ground + Shelf + 0.5f, z) },
            Parts = { new ItemPropsScript { canActivate = true, offer = $"ui_take_{type}" }, proxy, new BoxCollider { Size = new Vector3(0.6f, 1, 0.9f) }, crate.Renderer() },
        };
        return proxy;
    }
}
