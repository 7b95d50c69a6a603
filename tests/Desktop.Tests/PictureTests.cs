using System.Numerics;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Desktop.Tests;

/// <summary>Draws small scenes in a real window and looks at the pixels: the world must not be mirrored.</summary>
[Collection(nameof(OneWindow))]
public sealed class PictureTests : IDisposable
{
    static readonly Color32 red = new(255, 0, 0), white = new(255, 255, 255);

    readonly (bool, float, Color) weather = (Fog.On, Fog.Density, Fog.Color);

    public PictureTests() => Runtime.Start(headless: false);

    public void Dispose()
    {
        (Fog.On, Fog.Density, Fog.Color) = weather;
        Runtime.Stop();
    }

    static readonly string[] letter =
    [
        "######",
        "#.....",
        "####..",
        "#.....",
        "#.....",
        "#.....",
    ];

    /// <summary>
    /// A wall of one tile that faces -z, seen from there, shows its letter as it was drawn; scaled by less than nothing it is
    /// mirrored and still seen from its front.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void A_lettered_wall_reads_the_right_way_round(float width)
    {
        var pixels = new Color32[36];
        for (var y = 0; y < 6; y++)
            for (var x = 0; x < 6; x++) pixels[y * 6 + x] = letter[5 - y][x] == '#' ? red : white;
        var mesh = new Mesh
        {
            Vertices = [new(-3, -3, 0), new(-3, 3, 0), new(3, 3, 0), new(3, -3, 0)],
            Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
            Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        Scenes.Add(new SceneObject("wall")
        {
            Transform = { LocalPosition = new Vector3(0, 0, 3), LocalScale = new Vector3(width, 1, 1) },
            Parts = { new MeshRenderer { Mesh = mesh, Material = new Material(MaterialKind.Unlit, new Texture(6, 6, pixels)) } },
        });

        var picture = Seen(Vector3.Zero, Vector3.UnitZ, fieldOfView: 90);
        var expected = width > 0 ? letter : letter.Select(static row => string.Concat(row.Reverse()));
        Assert.Equal(expected, Reds(picture, [.. Enumerable.Range(0, 6).Select(tile => (tile + 0.5f) / 6)]));
    }

    /// <summary>
    /// From above with north (+z) at the top, an L of boxes that runs north and then east must be an L, not its mirror image;
    /// and boxes are seen from outside.
    /// </summary>
    [Fact]
    public void An_L_shaped_wall_runs_the_right_way_seen_from_above()
    {
        foreach (var (x, z) in new[] { (-2, -2), (-2, 0), (-2, 2), (0, -2), (2, -2) }) AddBox(new Vector3(x, 0, z));
        var picture = Seen(new Vector3(0, 7, 0), -Vector3.UnitY, fieldOfView: 60);
        Assert.Equal(["#..", "#..", "###"], Reds(picture, 0.24f, 0.5f, 0.76f));
    }

    /// <summary>Behind a wall or leaves there is its silhouette, beside them it looks as ever.</summary>
    [Theory]
    [InlineData(MaterialKind.Unlit)]
    [InlineData(MaterialKind.Transparent)]
    public void What_is_hidden_shows_through_where_it_is_asked_to(MaterialKind cover)
    {
        var box = AddBox(new Vector3(0, 0, 6));
        var shape = new BoxMesh();
        shape.Add(new Vector3(-1, 0, 4), new Vector3(2, 2, 0.2f), Color.White);
        Scenes.Add(new SceneObject("cover") { Parts = { shape.Renderer(cover) } });
        Assert.Equal(["...", "..#", "..#"], Reds(Seen(Vector3.Zero, Vector3.UnitZ, fieldOfView: 30), 0.05f, 0.45f, 0.55f));
        box.Get<MeshRenderer>()!.Silhouette = Color.Red * 0.7f;
        var picture = Seen(Vector3.Zero, Vector3.UnitZ, fieldOfView: 30);
        Assert.Equal(["...", ".##", ".##"], Reds(picture, 0.05f, 0.45f, 0.55f));
        Assert.NotEqual(picture.Pixels[picture.Width * picture.Height / 2 + picture.Width * 9 / 20], picture.Pixels[picture.Width * picture.Height / 2 + picture.Width * 11 / 20]);
    }

    /// <summary>As the roof of a house over who is inside: also one who would show through as a silhouette is then seen as he is.</summary>
    [Theory]
    [InlineData(1, false, false)]
    [InlineData(0.05f, false, true)]
    [InlineData(0.05f, true, true)]
    public void A_solid_thing_that_fades_lets_through_what_it_hid(float left, bool hasSilhouette, bool seen)
    {
        var box = AddBox(new Vector3(0, 0, 6));
        if (hasSilhouette) box.Get<MeshRenderer>()!.Silhouette = Color.Black;
        var shape = new BoxMesh();
        shape.Add(new Vector3(0, 0, 4), new Vector3(4, 4, 0.2f), Color.Black);
        var cover = shape.Renderer(MaterialKind.Unlit);
        cover.Tint = Color.White.WithAlpha(left);
        Scenes.Add(new SceneObject("cover") { Parts = { cover } });
        Assert.Equal(seen, IsRed(Seen(Vector3.Zero, Vector3.UnitZ, fieldOfView: 30), 0.5f, 0.5f));
    }

    /// <summary>Things that shine, show through and stand behind each other are all there, in whatever order they are drawn.</summary>
    [Fact]
    public void Beams_glass_and_text_are_seen_beside_each_other()
    {
        var kinds = new[] { MaterialKind.Additive, MaterialKind.Transparent, MaterialKind.Additive, MaterialKind.Transparent };
        for (var i = 0; i < kinds.Length; i++)
        {
            var (y, z) = (1.5f - i, 3 + i * 0.1f);
            var beam = new LineRenderer
            {
                Material = new Material(kinds[i]), Points = [new(-2, y, z), new(2, y, z)],
                StartWidth = 0.6f, EndWidth = 0.6f, StartColor = Color.Red, EndColor = Color.Red,
            };
            Scenes.Add(new SceneObject("beam") { Parts = { beam } });
        }
        var picture = Seen(Vector3.Zero, Vector3.UnitZ, fieldOfView: 90, background: Color.Black);
        Assert.All(kinds.Index(), beam => Assert.True(IsRed(picture, 0.5f, 0.5f + (1.5f - beam.Index) / 6.2f), $"beam {beam.Index} is missing"));
    }

    /// <summary>Where the colour of a vertex has no alpha a transparent shape is not to be seen; a solid one does not care.</summary>
    [Theory]
    [InlineData(MaterialKind.Transparent, false)]
    [InlineData(MaterialKind.Unlit, true)]
    public void The_colours_of_a_mesh_may_show_through(MaterialKind kind, bool seen)
    {
        var shape = new BoxMesh();
        shape.Add(Vector3.Zero, new Vector3(1.6f), Color.Red.WithAlpha(0));
        Scenes.Add(new SceneObject("box") { Transform = { LocalPosition = new Vector3(0, 0, 3) }, Parts = { shape.Renderer(kind) } });
        Assert.Equal(seen, IsRed(Seen(Vector3.Zero, Vector3.UnitZ, fieldOfView: 60), 0.5f, 0.5f));
    }

    /// <summary>Half of the picture is white and half of it black; it stands twice on the beam and half a picture further on.</summary>
    [Fact]
    public void A_material_colours_a_beam_and_repeats_its_picture_along_it()
    {
        var stripes = new Texture(2, 1, [white, new Color32(0, 0, 0)]) { Repeat = true };
        var material = new Material(MaterialKind.Transparent, stripes) { Tiling = new Vector2(2, 1), Offset = new Vector2(0.5f, 0) };
        material.SetColor("_TintColor", Color.Red);
        var beam = new LineRenderer { Material = material, Points = [new(-2, 0, 2), new(2, 0, 2)], StartWidth = 1, EndWidth = 1 };
        Scenes.Add(new SceneObject("beam") { Parts = { beam } });
        var picture = Seen(Vector3.Zero, Vector3.UnitZ, fieldOfView: 90, background: Color.Black);
        Assert.Equal([false, true, false, true], from part in (float[])[0.125f, 0.375f, 0.625f, 0.875f] select IsRed(picture, part, 0.5f));
    }

    /// <summary>
    /// On the left a lamp shines on a grey box, on the right the same box stands in the dark and a third one far away in the fog.
    /// Lamps that were dimmed until they went out hang between them.
    /// </summary>
    [Fact]
    public void Lamps_shine_on_what_is_near_and_fog_hides_what_is_far()
    {
        foreach (var at in new[] { new Vector3(-1.5f, 0, 4), new Vector3(1.5f, 0, 4), new Vector3(0, 0, 40) })
        {
            var shape = new BoxMesh();
            shape.Add(Vector3.Zero, new Vector3(at.Z > 10 ? 9 : 1.6f), Color.Gray);
            Scenes.Add(new SceneObject("box") { Transform = { LocalPosition = at }, Parts = { shape.Renderer() } });
        }
        var lamp = new PointLight { Color = Color.Red, Range = 3, Intensity = 4 };
        Scenes.Add(new SceneObject("lamp") { Transform = { LocalPosition = new Vector3(-1.5f, 0, 2) }, Parts = { lamp } });
        for (var i = 0; i < 8; i++)
            Scenes.Add(new SceneObject("out") { Parts = { new PointLight { Color = Color.White, Range = 50, Intensity = -2 } } });
        (Fog.On, Fog.Density, Fog.Color) = (true, 0.05f, Color.Green);
        var picture = Seen(Vector3.Zero, Vector3.UnitZ, fieldOfView: 60, background: Color.Black);

        Color32 At(float x) => picture.Pixels[picture.Height / 2 * picture.Width + (int)(x * picture.Width)];
        Assert.True(At(0.13f) is var lit && lit.R > lit.B * 1.2f, $"the lamp does not shine: {lit}");
        Assert.True(At(0.87f) is var dark && dark.R < dark.B * 1.1f, $"it shines too far: {dark}");
        Assert.True(At(0.5f) is { G: > 240, R: < 15 }, $"the fog is thin: {At(0.5f)}");
    }

    /// <summary>A red box, turned a little, before black: between the two lie mixed pixels, unless the player wants speed.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(0, false)]
    public void Slanting_edges_are_smooth_in_fine_quality(int quality, bool smooth)
    {
        Screen.Quality = quality;
        AddBox(new Vector3(0, 0, 3)).Transform.LocalAngles = new Vector3(0, 0, 10);
        var picture = Seen(Vector3.Zero, Vector3.UnitZ, fieldOfView: 60, background: Color.Black);
        Assert.Equal(smooth, picture.Pixels.Count(pixel => pixel.R is > 20 and < 200) > 50);
    }

    /// <summary>A turned red box in a menu: around it is the stage's own black, nowhere the blue of the world behind.</summary>
    [Fact]
    public void A_stage_covers_the_world_behind_it()
    {
        AddBox(new Vector3(0, 0, 103)).Transform.LocalAngles = new Vector3(20, 30, 10);
        var eye = new Camera { Clear = ClearMode.Color, Background = Color.Black };
        Scenes.Add(new SceneObject("room") { Transform = { LocalPosition = new Vector3(0, 0, 100) }, Parts = { eye } });
        var stage = new SceneObject("stage") { Parts = { new Stage { Camera = eye, Width = 500, Height = 500 } } };
        Scenes.Add(new SceneObject("screens") { Parts = { new Panel(), stage } });
        var picture = Seen(Vector3.Zero, -Vector3.UnitZ, fieldOfView: 60);
        var inside = Enumerable.Range(100, 120).SelectMany(y => picture.Pixels.AsSpan(y * picture.Width + 100, 120).ToArray()).ToArray();
        Assert.Equal(new Color32(0, 0, 255), picture.Pixels[0]);
        Assert.Contains(red, inside);
        Assert.DoesNotContain(inside, pixel => pixel.B > 20);
    }

    /// <summary>Triangles without corners, and a line around them; beside them stands a box that is well.</summary>
    [Fact]
    public void A_broken_mesh_costs_only_itself()
    {
        var broken = AddBox(new Vector3(0, 0, 4)).Get<MeshRenderer>()!;
        broken.Outline = Color.Green;
        broken.Mesh!.Triangles = [.. broken.Mesh.Triangles, 0, 1, 5000];
        AddBox(new Vector3(0, 0, 6));
        Assert.True(IsRed(Seen(Vector3.Zero, Vector3.UnitZ, fieldOfView: 30), 0.5f, 0.5f));
    }

    /// <summary>A frame of the proving ground, drawn, with its sparks, trail, crates and figure at work.</summary>
    [Fact]
    public void A_quiet_frame_allocates_nothing()
    {
        BuiltContent.OpenAll();
        GameContent.Register("Town");
        Scenes.Load("proving-ground");
        for (var frame = 0; frame < 300; frame++) Runtime.Frame(0.02f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 100; frame++) Runtime.Frame(0.02f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_shadow_lies_on_the_ground_below_its_object()
    {
        var ground = new BoxMesh();
        ground.Add(Vector3.Zero, new Vector3(8, 1, 8), Color.Red);
        Scenes.Add(new SceneObject("ground")
        {
            Layer = Layers.World, Parts = { ground.Renderer(MaterialKind.Unlit), new BoxCollider { Size = new Vector3(8, 1, 8) } },
        });
        var shadow = new GroundShadow { Width = 2, Color = Color.Black };
        Scenes.Add(new SceneObject("thing") { Transform = { LocalPosition = new Vector3(1, 1, 0) }, Parts = { shadow } });
        var picture = Seen(new Vector3(0, 6, 0), -Vector3.UnitY, fieldOfView: 60);
        Assert.Equal((true, false), (IsRed(picture, 0.34f, 0.5f), IsRed(picture, 0.66f, 0.5f)));
    }

    /// <summary>It may decide things for its whole room.</summary>
    [Fact]
    public void A_minimised_game_goes_on_and_draws_nothing()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only an X server can be told so.");
        try
        {
            Seen(Vector3.Zero, Vector3.UnitZ, fieldOfView: 60, Color.Red);
            var before = Time.Now;
            XServer.Minimise(true);
            for (var frame = 0; frame < 10; frame++) Runtime.Frame(0.02f);
            Assert.SkipUnless(Raylib_cs.Raylib.IsWindowMinimized(), "Here a window manager decides it.");
            Assert.Equal(0.2f, Time.Now - before, 0.001f);
            Assert.True(IsRed(Seen(Vector3.Zero, Vector3.UnitZ, fieldOfView: 60), 0.5f, 0.5f), "something is drawn that nobody sees");
        }
        finally
        {
            XServer.Minimise(false);
        }
        A_lettered_wall_reads_the_right_way_round(width: 1);
    }

    static SceneObject AddBox(Vector3 at)
    {
        var shape = new BoxMesh();
        shape.Add(Vector3.Zero, new Vector3(1.6f), Color.Red);
        var box = new SceneObject("box") { Parts = { shape.Renderer(MaterialKind.Unlit) } };
        box.Transform.LocalPosition = at;
        Scenes.Add(box);
        return box;
    }

    static Texture Seen(Vector3 from, Vector3 direction, float fieldOfView, Color? background = null)
    {
        var eye = new Camera { FieldOfView = fieldOfView, Clear = ClearMode.Color, Background = background ?? Color.Blue };
        var camera = new SceneObject("camera") { Parts = { eye } };
        camera.Transform.Position = from;
        camera.Transform.LookAt(from + direction);
        Scenes.Add(camera);
        Texture? picture = null;
        var witness = new Witness { Take = seen => picture = seen };
        Scenes.Add(new SceneObject("witness") { Parts = { witness } });
        for (var frame = 0; frame < 5; frame++) Runtime.Frame(0.02f);
        return picture ?? throw new InvalidOperationException("No picture was taken.");
    }

    sealed class Witness : Component
    {
        public required Action<Texture?> Take;

        protected override void OnStart() => Run(Watch());

        System.Collections.IEnumerator Watch()
        {
            yield return null;
            yield return new WaitEndOfFrame();
            Take(Screen.Capture());
        }
    }

    /// <summary>What is red, as a drawing: its rows and columns lie at these parts of the picture.</summary>
    static string[] Reds(Texture picture, params float[] places) =>
        [.. places.Select(row => string.Concat(places.Select(column => IsRed(picture, column, 1 - row) ? '#' : '.')))];

    static bool IsRed(Texture picture, float x, float y)
    {
        var pixel = picture.Pixels[(int)(y * picture.Height) * picture.Width + (int)(x * picture.Width)];
        return pixel is { R: > 150, G: < 100, B: < 100 };
    }
}
