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
/// A whole frame of a scene in a window, against a bare loop that draws the very meshes that the frame shows, for each of its
/// cameras. The two take turns, so that a busy machine slows down both.
/// </summary>
public static unsafe class DrawnWorld
{
    const int Turns = 12, FramesATurn = 25, Width = 1280, Height = 720;

    sealed record View(Camera3D Eye, Rect Area, List<Drawn> Meshes);

    readonly record struct Drawn(Raylib_cs.Mesh Mesh, Material Material, Matrix4x4 Place);

    static readonly List<View> views = [];

    public static void Run()
    {
        Window.Open("bench", Width, Height);
        Window.Pace = int.MaxValue;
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
        views.Clear();
        foreach (var camera in Camera.InOrder()) TakeOver(camera);
    }

    static void DrawBare()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.SkyBlue);
        Rlgl.SetCullFace(0);             // the world is mirrored into the library's space, and with it the winding
        foreach (var view in views)
        {
            var (x, y) = ((int)(view.Area.X * Width), (int)(view.Area.Y * Height));
            Rlgl.Viewport(x, y, (int)(view.Area.Width * Width), (int)(view.Area.Height * Height));
            Raylib.BeginMode3D(view.Eye);
            foreach (var (mesh, material, place) in view.Meshes) Raylib.DrawMesh(mesh, material, place);
            Raylib.EndMode3D();
        }
        Rlgl.SetCullFace(1);
        Rlgl.Viewport(0, 0, Width, Height);
        Raylib.EndDrawing();
    }

    /// <summary>Hands what the camera sees to the library in its own form.</summary>
    static void TakeOver(Camera camera)
    {
        var (from, forward) = (camera.Transform.Position, camera.Transform.Forward);
        var eye = new Camera3D(Mirror(from), Mirror(from + forward), Vector3.UnitY, camera.FieldOfView, CameraProjection.Perspective);
        var meshes = new List<Drawn>();
        foreach (var renderer in Scenes.All<MeshRenderer>())
        {
            var isOnLayer = (camera.Mask & 1 << renderer.Object.Layer) != 0;
            if (renderer.Mesh is null || !isOnLayer || !camera.View.Sees(renderer.WorldBounds)) continue;
            var place = Matrix4x4.Transpose(renderer.Transform.ToWorld * Matrix4x4.CreateScale(1, 1, -1));
            meshes.Add(new Drawn(Native(renderer.Mesh), Native(renderer.Material), place));
        }
        views.Add(new View(eye, camera.Viewport, meshes));
    }

    static Vector3 Mirror(Vector3 point) => point with { Z = -point.Z };

    static Material Native(Vantor.Engine.Material? material)
    {
        var native = Raylib.LoadMaterialDefault();
        if (material?.Texture is not { } texture) return native;
        native.Maps[0].Texture = new Texture2D
        {
            Id = TextureUploads.IdOf(texture),
            Width = texture.Width,
            Height = texture.Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
        return native;
    }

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
