using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>House tops and awnings, which hide a player from foes above him but not from himself, and torches.</summary>
static class Shelters
{
    const float Floor = -0.5f;                   // below the middle of an item's cell

    /// <summary>The roof of a house; its blocks come with the map.</summary>
    public static SceneObject HouseTop()
    {
        var blocks = new SceneObject("blocks");
        var (view, room) = (new HidePartHouse { common = blocks }, new BoxCollider { Trigger = true });
        return new("house top") { Layer = Layers.Item, Parts = { new ItemPropsScript(), new HouseTop { view = view, room = room }, view, room, blocks } };
    }

    /// <summary>A striped cloth on four posts, five blocks by four.</summary>
    public static SceneObject Awning()
    {
        const float width = 5, depth = 4, high = 2.6f;
        const int stripes = 5;
        var (cloth, posts) = (new BoxMesh(), new BoxMesh());
        for (var stripe = 0; stripe < stripes; stripe++)
            cloth.Add(new Vector3((stripe + 0.5f) * width / stripes - width / 2, Floor + high, 0), new Vector3(width / stripes, 0.08f, depth), stripe % 2 == 0 ? Color.Hex(0xD8503F) : Color.Hex(0xF3E7CF));
        foreach (var x in (float[])[-1, 1])
            foreach (var z in (float[])[-1, 1])
                posts.Add(new Vector3(x * (width / 2 - 0.1f), Floor + high / 2, z * (depth / 2 - 0.1f)), new Vector3(0.12f, high, 0.12f), Color.Hex(0x7C5836));
        var sail = new SceneObject("sail") { Parts = { cloth.Renderer(), new Transparency { distance = 4.5f } } };
        return new("awning") { Parts = { new ItemPropsScript(), posts.Renderer(), sail } };
    }

    /// <summary>On a post as high as a man.</summary>
    public static SceneObject Torch()
    {
        const float high = 1.7f;
        var post = new BoxMesh();
        post.Add(new Vector3(0, Floor + high / 2, 0), new Vector3(0.14f, high, 0.14f), Color.Hex(0x5B3F28));
        post.Add(new Vector3(0, Floor + high, 0), new Vector3(0.28f, 0.22f, 0.28f), Color.Hex(0x3A414C));
        var flame = new ParticleEmitter
        {
            Material = new Material(MaterialKind.Additive) { Name = "flame" },
            Rate = 22, Speed = 0.9f, Spread = 10, Radius = 0.07f, Life = 0.55f, StartSize = 0.34f, EndSize = 0.06f,
            StartColor = Color.Hex(0xFFB02E), EndColor = Color.Hex(0xE5442B).WithAlpha(0),
        };
        return new("torch")
        {
            Parts =
            {
                new ItemPropsScript { lightColor = new Color(0.42f, 0.27f, 0.12f) },
                post.Renderer(),
                new SceneObject("light") { Transform = { LocalPosition = new Vector3(0, Floor + high + 0.5f, 0) }, Parts = { new PointLight { Color = Color.Hex(0xFFA040), Range = 7 }, new TorchLightScript() } },
                new SceneObject("flame") { Transform = { LocalPosition = new Vector3(0, Floor + high + 0.15f, 0), LocalAngles = new Vector3(-90, 0, 0) }, Parts = { flame } },
            },
        };
    }
}
