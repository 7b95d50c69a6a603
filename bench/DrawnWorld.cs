using System.Numerics;
using BenchmarkDotNet.Attributes;
using Raylib_cs;
using Vantor.Content;
using Vantor.Engine;
using Camera = Vantor.Engine.Camera;
using Material = Raylib_cs.Material;
using Mesh = Vantor.Engine.Mesh;

namespace Vantor.Bench;

/// <summary>A whole frame of a scene in a window, against a bare loop that draws the very meshes that the frame shows.</summary>
[MemoryDiagnoser]
public unsafe class DrawnWorld
{
    [Params("proving-ground", "Arena", "Town", "Island")]
    public string Scene { get; set; } = "";

    readonly List<(Raylib_cs.Mesh Mesh, Material Material, Matrix4x4 Place)> bare = [];
    Camera3D eye;

    [GlobalSetup]
    public void Build()
    {
        Window.Open("bench", 1280, 720);
        Raylib.SetTargetFPS(0);
        Runtime.Start(headless: false, Path.Combine(Path.GetTempPath(), "vantor-bench"));
        GameContent.Register(Scene);
        Scenes.Load(Scene == "proving-ground" ? Scene : "world");
        for (var i = 0; i < 30; i++) Runtime.Frame(0.02f);
        TakeOver();
    }

    [GlobalCleanup]
    public void Close() => Window.Close();

    [Benchmark]
    public void OurFrame() => Runtime.Frame(0.016f);

    [Benchmark(Baseline = true)]
    public void BareLoop()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.SkyBlue);
        Raylib.BeginMode3D(eye);
        Rlgl.SetCullFace(0);             // the world is mirrored into the library's space, and with it the winding
        foreach (var (mesh, material, place) in bare) Raylib.DrawMesh(mesh, material, place);
        Rlgl.SetCullFace(1);
        Raylib.EndMode3D();
        Raylib.EndDrawing();
    }

    /// <summary>Hands what the main camera sees to the library in its own form.</summary>
    void TakeOver()
    {
        var camera = Camera.Main ?? throw new InvalidOperationException("The scene has no camera.");
        var (from, forward) = (camera.Transform.Position, camera.Transform.Forward);
        eye = new Camera3D(Mirror(from), Mirror(from + forward), Vector3.UnitY, camera.FieldOfView, CameraProjection.Perspective);
        foreach (var renderer in Scenes.All<MeshRenderer>())
        {
            if (renderer.Mesh is null || !camera.View.Sees(renderer.WorldBounds)) continue;
            var material = Raylib.LoadMaterialDefault();
            if (renderer.Material?.Texture is { } texture) material.Maps[0].Texture = new Texture2D { Id = TextureUploads.IdOf(texture), Width = texture.Width, Height = texture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            bare.Add((Native(renderer.Mesh), material, Matrix4x4.Transpose(renderer.Transform.ToWorld * Matrix4x4.CreateScale(1, 1, -1))));
        }
    }

    static Vector3 Mirror(Vector3 point) => point with { Z = -point.Z };

    static Raylib_cs.Mesh Native(Mesh mesh)
    {
        var count = mesh.Triangles.Length;
        var native = new Raylib_cs.Mesh(count, count / 3);
        native.AllocVertices();
        native.AllocTexCoords();
        native.AllocColors();
        for (var i = 0; i < count; i++)
        {
            var vertex = mesh.Triangles[i];
            native.VerticesAs<Vector3>()[i] = mesh.Vertices[vertex];
            native.TexCoordsAs<Vector2>()[i] = vertex < mesh.Uvs.Length ? mesh.Uvs[vertex] : Vector2.Zero;
            native.ColorsAs<Color32>()[i] = vertex < mesh.Colors.Length ? mesh.Colors[vertex] : new Color32(255, 255, 255);
        }
        Raylib.UploadMesh(&native, false);
        return native;
    }
}
