using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// One scene that shows what the engine can: a figure that walks and waves, steps to climb, crates to push, a slab that carries,
/// letters on a wall, sparks, a trail, a second camera.
/// </summary>
public static class ProvingGround
{
    static readonly Color
        earth = Color.Hex(0x8A5F3F),
        turf = Color.Hex(0x6BAF45),
        stone = Color.Hex(0x8A919A),
        sand = Color.Hex(0xE2D3BA),
        wood = Color.Hex(0xD29A5D),
        boards = Color.Hex(0xA9743F);

    public static SceneObject Build()
    {
        var figure = Person();
        return new SceneObject("proving ground")
        {
            Parts =
            {
                new SceneObject("weather") { Parts = { new Weather() } },
                figure,
                Eye(figure),
                FrameOfTheSide(),
                EyeFromTheSide(figure),
                Ground(),
                HalfSteps(),
                Stairs(),
                Block("full block", new Vector3(6, 0.5f, 2), Vector3.One, stone),
                Crates(),
                Slab(),
                Wall(),
                Fountain(),
                Comet(),
                Lamp(),
                Find(),
            },
        };
    }

    static SceneObject At(Vector3 position, SceneObject sceneObject)
    {
        sceneObject.Transform.LocalPosition = position;
        return sceneObject;
    }

    static MeshRenderer Box(Vector3 size, Color color, Vector3 centre = default)
    {
        var shape = new BoxMesh();
        shape.Add(centre, size, color);
        return shape.Renderer();
    }

    static SceneObject Block(string name, Vector3 at, Vector3 size, Color color) =>
        At(at, new SceneObject(name) { Layer = Layers.World, Parts = { Box(size, color), new BoxCollider { Size = size } } });

    // ---- the figure and who looks at it ----

    static SceneObject Person() => At(new Vector3(0, 0.1f, -4), new SceneObject("figure")
    {
        Layer = Layers.ThisPlayer,
        Parts =
        {
            new CharacterController { Radius = 0.35f, Height = 1.7f, Center = new Vector3(0, 0.88f, 0) },
            new Walker(),
            new Greeter(),
            Figure.Build("finn"),
        },
    });

    static SceneObject Eye(SceneObject figure) => new("camera")
    {
        Parts = { new Camera(), new SmoothFollow { Followed = figure, Offset = new Vector3(0, 7, -8) } },
    };

    /// <summary>The right mouse button turns it around the figure.</summary>
    static SceneObject EyeFromTheSide(SceneObject figure) => At(figure.Transform.LocalPosition + new Vector3(0, 1.6f, -5), new SceneObject("second camera")
    {
        Parts =
        {
            new Camera { Depth = 2, FieldOfView = 35, Viewport = new Rect(0.72f, 0.66f, 0.26f, 0.3f) },
            new MaxCam { target = figure, targetOffset = Vector3.UnitY, yMinLimit = 5 },
        },
    });

    /// <summary>A camera that sees nothing leaves its background: the edge around the second picture.</summary>
    static SceneObject FrameOfTheSide() => new("frame")
    {
        Parts =
        {
            new Camera
            {
                Depth = 1,
                Mask = 0,
                Clear = ClearMode.Color,
                Background = Color.Hex(0x1B2430),
                Viewport = new Rect(0.717f, 0.655f, 0.266f, 0.31f),
            },
        },
    };

    // ---- things to walk on and into ----

    static SceneObject Ground() => new("ground")
    {
        Parts =
        {
            Block("turf", new Vector3(0, -0.5f, 0), new Vector3(40, 1, 40), turf),
            Block("path", new Vector3(0, -0.495f, 0), new Vector3(3, 1, 40), sand),
        },
    };

    static SceneObject HalfSteps()
    {
        var steps = new SceneObject("half steps");
        for (var i = 0; i < 4; i++)
            steps.Add(Block("step", new Vector3(-6 - i, 0.25f + i * 0.25f, -2), new Vector3(1, 0.5f + i * 0.5f, 3), stone));
        return steps;
    }

    static SceneObject Stairs()
    {
        var stairs = new SceneObject("stairs");
        for (var i = 0; i < 8; i++)
            stairs.Add(Block("stair", new Vector3(-6, 0.125f + i * 0.125f, 3 + i * 0.4f), new Vector3(2, 0.25f + i * 0.25f, 0.4f), sand));
        stairs.Add(Block("landing", new Vector3(-6, 1, 7.2f), new Vector3(2, 2, 2), earth));
        return stairs;
    }

    static SceneObject Crates()
    {
        var crates = new SceneObject("crates");
        for (var i = 0; i < 6; i++)
        {
            var place = new Vector3(3 + i % 2 * 1.1f, 0.6f + i / 2 * 1.5f, 4 + i % 2 * 0.3f);
            crates.Add(At(place, new SceneObject("crate")
            {
                Parts = { Crate(0.9f), new BoxCollider { Size = new Vector3(0.9f) }, new Body { Mass = 20 } },
            }));
        }
        return crates;
    }

    /// <summary>Boards in a frame of beams, so that one crate on another is seen as two.</summary>
    static MeshRenderer Crate(float size)
    {
        const float beam = 0.1f;
        var shape = new BoxMesh();
        shape.Add(Vector3.Zero, new Vector3(size - beam / 2), boards);
        var (edge, length) = ((size - beam) / 2, size - 2 * beam);
        for (var i = 0; i < 4; i++)
        {
            var (a, b) = (i % 2 == 0 ? edge : -edge, i < 2 ? edge : -edge);
            shape.Add(new Vector3(a, 0, b), new Vector3(beam, size, beam), wood);
            shape.Add(new Vector3(0, a, b), new Vector3(length, beam, beam), wood);
            shape.Add(new Vector3(a, b, 0), new Vector3(beam, beam, length), wood);
        }
        return shape.Renderer();
    }

    static SceneObject Slab() => At(new Vector3(7, 0.15f, -3), new SceneObject("slab")
    {
        Layer = Layers.World,
        Parts =
        {
            Box(new Vector3(2.4f, 0.3f, 2.4f), Color.Hex(0xFFB02E)),
            new BoxCollider { Size = new Vector3(2.4f, 0.3f, 2.4f) },
            new Body { Kinematic = true },
            new Shuttle { Way = new Vector3(0, 2, 5) },
        },
    });

    static SceneObject Wall()
    {
        var wall = Block("wall", new Vector3(0, 1.5f, 9), new Vector3(8, 3, 1), Color.Hex(0x8F4A39));
        wall.Add(At(new Vector3(0, 0, -0.51f), new SceneObject("front") { Parts = { LetteredWall.Front(8, 3) } }));
        wall.Add(At(new Vector3(0, 1.7f, 0), new SceneObject("sign") { Parts = { new WorldText { Text = "E waves", Size = 0.6f } } }));
        return wall;
    }

    // ---- things that shine ----

    static SceneObject Fountain()
    {
        var fountain = At(new Vector3(-2.8f, 0.2f, 1), new SceneObject("sparks")
        {
            Parts =
            {
                new ParticleEmitter
                {
                    Material = new Material(MaterialKind.Additive),
                    Rate = 60,
                    Life = 1.2f,
                    Speed = 5,
                    Spread = 14,
                    Gravity = 9,
                    StartSize = 0.12f,
                    EndSize = 0.02f,
                    StartColor = Color.Hex(0xFFC860),
                    EndColor = Color.Hex(0xE5544B, 0),
                },
            },
        });
        fountain.Transform.LocalAngles = new Vector3(-90, 0, 0);
        return fountain;
    }

    static SceneObject Comet()
    {
        var trail = new TrailRenderer
        {
            Life = 0.8f,
            Width = 0.25f,
            Color = Color.Hex(0x3F86D6),
            Material = new Material(MaterialKind.Additive),
        };
        var comet = new SceneObject("comet") { Parts = { Box(new Vector3(0.25f), Color.White), trail } };
        var centre = new SceneObject("comet's way") { Parts = { new Turner { DegreesASecond = 140 }, At(new Vector3(2.2f, 0, 0), comet) } };
        return At(new Vector3(0, 3.4f, 9), centre);
    }

    static SceneObject Lamp() => At(new Vector3(3.2f, 1.6f, 8), new SceneObject("lamp")
    {
        Parts =
        {
            Box(new Vector3(0.3f), Color.Hex(0xFFE2A0)),
            new PointLight { Color = Color.Hex(0xFFB02E), Intensity = 1.2f, Range = 6 },
        },
    });

    static SceneObject Find()
    {
        var rifle = Models.Build("Weapons/assault-rifle");
        foreach (var part in rifle.AllBelow<MeshRenderer>()) part.Outline = Color.Hex(0x3F86D6);
        return At(new Vector3(2.6f, 0.7f, -1.5f), new SceneObject("find") { Parts = { new Turner { DegreesASecond = 60 }, rifle } });
    }
}
