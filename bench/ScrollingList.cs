using System.Numerics;
using BenchmarkDotNet.Attributes;
using Raylib_cs;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Bench;

/// <summary>One frame of a list of 1,000 rows in motion, against a plain loop that draws the quads of the same picture.</summary>
[MemoryDiagnoser]
public class ScrollingList
{
    const int Width = 1280, Height = 720, Rows = 1000;

    ScrollView? view;
    Vertex[] picture = [];
    uint sheet;
    float way = 7;

    [GlobalSetup]
    public void Build()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(Width, Height, "bench");
        Runtime.Start(headless: true);
        Theme.Current = GameTheme.Create();
        Screen.Resize(Width, Height);
        var list = Kit.List("list", 0, 0, 900, 560, 44);
        list.Add(new GalleryRows { List = list.Get<RowList>(), Count = Rows });
        Scenes.Add(list);
        view = list.Child("view")?.Get<ScrollView>();
        for (var i = 0; i < 100; i++) Draw();
        picture = Widgets.Canvas.Vertices.ToArray();
        sheet = Upload(Stamps.Sheet.Texture);
    }

    static unsafe uint Upload(Texture texture)
    {
        fixed (Color32* pixels = texture.Pixels)
            return Rlgl.LoadTexture(pixels, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
    }

    [GlobalCleanup]
    public void Close() => Raylib.CloseWindow();

    /// <summary>All of our own code: events, scrolling, layout and the picture's quads, without the graphics card.</summary>
    [Benchmark]
    public int OwnCode()
    {
        Scroll();
        Widgets.Compose();
        return Widgets.Canvas.Vertices.Length;
    }

    [Benchmark]
    public void Draw()
    {
        Scroll();
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Widgets.Draw();
        Raylib.EndDrawing();
    }

    [Benchmark(Baseline = true)]
    public void BareLoop()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Rlgl.SetTexture(sheet);
        Rlgl.Begin(DrawMode.Quads);
        foreach (ref readonly var corner in picture.AsSpan())
        {
            Rlgl.Color4ub(corner.Color.R, corner.Color.G, corner.Color.B, corner.Color.A);
            Rlgl.TexCoord2f(corner.U, corner.V);
            Rlgl.Vertex2f(corner.X, Height - corner.Y);
        }
        Rlgl.End();
        Rlgl.SetTexture(0);
        Raylib.EndDrawing();
    }

    void Scroll()
    {
        if (view is null) return;
        if (view.VerticalBar is { Value: 0 or 1 }) way = view.VerticalBar.Value == 0 ? 7 : -7;
        view.MoveBy(new Vector2(0, way));
        Runtime.Frame(1 / 60f);
    }
}
