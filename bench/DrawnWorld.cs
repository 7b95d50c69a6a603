using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using Vantor.Content;
using Vantor.Engine;
using Camera = Vantor.Engine.Camera;
using Material = Raylib_cs.Material;
using Mesh = Vantor.Engine.Mesh;

namespace Vantor.Bench;

/// <summary>
/// A whole frame of a scene in a window, against a bare loop that draws the very meshes that the frame shows. The two take turns,
/// so that a busy machine slows down both.
/// </summary>
public static unsafe class DrawnWorld
{
    const int Turns = 12, FramesATurn = 25;

    static readonly List<(Raylib_cs.Mesh Mesh, Material Material, Matrix4x4 Place)> bare = [];
    static Camera3D eye;

    public static void Run()
    {
        Window.Open("bench", 1280, 720);
        Raylib.SetTargetFPS(0);
        foreach (var scene in (string[])["proving-ground", "Arena", "Town", "Island"])
        {
            Build(scene);
            var (ours, plain, loop) = (new List<double>(), new List<double>(), new List<double>());
            for (var turn = 0; turn < Turns; turn++)
            {
                Screen.Quality = 2;
                Measure(ours, static () => Runtime.Frame(0.016f));
                Screen.Quality = 0;
                Measure(plain, static () => Runtime.Frame(0.016f));
                Measure(loop, DrawBare);
            }
            Console.WriteLine($"{scene}: {Median(ours):F1} ms, without smooth edges {Median(plain):F1} ms; bare loop {Median(loop):F1} ms");
        }
        Window.Close();
    }

    static void Measure(List<double> times, Action frame)
    {
        frame();                         // the first one after a change pays for it
        for (var i = 0; i < FramesATurn; i++)
        {
            var start = Stopwatch.GetTimestamp();
            frame();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
    }

    static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);

    static void Build(string scene)
    {
        Runtime.Start(headless: false, Path.Combine(Path.GetTempPath(), "vantor-bench"));
        BuiltContent.OpenAll();
        GameContent.Register(scene);
        Scenes.Load(scene == "proving-ground" ? scene : "world");
        Screen.Quality = 2;
        for (var i = 0; i < 30; i++) Runtime.Frame(0.02f);
        bare.Clear();
        TakeOver();
    }

    static void DrawBare()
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
    static void TakeOver()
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
