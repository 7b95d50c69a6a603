using System.Numerics;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>Draws what stands in the world through one camera after the other.</summary>
static partial class Renderer
{
    const int FirstBlended = 2500;       // from this queue on, things show what is behind them
    const int AfterAll = 3050;           // the queue of what is drawn after leaves and water
    const int Faded = AfterAll + 2;      // the queue of a faded thing: it is drawn after the silhouettes of those behind it

    readonly record struct Item(MeshRenderer? Mesh, QuadRenderer? Quads, Material Material, float Distance, int Queue);

    static readonly Material plainSolid = new(MaterialKind.Lit) { Name = "plain" }, rim = new(MaterialKind.Unlit) { Name = "rim" };
    static readonly Material silhouette = new(MaterialKind.Unlit) { Name = "silhouette", OnTop = true, Shade = new Color(0.5f, 0.5f, 0.5f) };
    static readonly Roster<MeshRenderer> meshes = new();
    static readonly Roster<QuadRenderer> quadRenderers = new();
    static readonly List<Item> items = [];
    static readonly WorldQuads quads = new();
    static ShaderProgram? solid, clear, flat, sky;
    static EdgeSmoothing? edges;

    /// <summary>
    /// Edges are smoothed. Where the processor itself draws, a picture takes twice as long with it; on a card it costs next to nothing.
    /// </summary>
    static bool Smooths => Screen.Quality > 0;

    public static void Add(MeshRenderer renderer) => meshes.Add(renderer);
    public static void Remove(MeshRenderer renderer) => meshes.Remove(renderer);
    public static void Add(QuadRenderer renderer) => quadRenderers.Add(renderer);
    public static void Remove(QuadRenderer renderer) => quadRenderers.Remove(renderer);

    public static void Draw()
    {
        solid ??= new ShaderProgram(Shaders.SurfaceVertex, Shaders.SolidFragment);
        clear ??= new ShaderProgram(Shaders.SurfaceVertex, Shaders.ClearFragment);
        flat ??= new ShaderProgram(Shaders.QuadVertex, Shaders.QuadFragment);
        sky ??= new ShaderProgram(Shaders.SkyVertex, Shaders.SkyFragment);
        edges ??= new EdgeSmoothing();
        MeshUpload.FreeUnused();
        TextureUploads.FreeUnused();
        quads.Begin();
        Rlgl.DrawRenderBatchActive();
        var cameras = Camera.InOrder();
        if (!cameras.Exists(static camera => !camera.OnStage)) return;
        var smooth = Smooths && edges.Begin();
        foreach (var camera in cameras)
            if (!camera.OnStage) Draw(camera);
        if (smooth) edges.Finish(Rect.Unit, quads);
        Leave();
    }

    /// <summary>Draws one camera in the middle of the screens.</summary>
    public static void DrawOnStage(Camera camera)
    {
        quads.Begin();
        var smooth = Smooths && edges!.BeginOver();
        Draw(camera);
        if (smooth) edges!.Finish(camera.Viewport, quads);
        Leave();
    }

    /// <summary>Others find the graphics library as it was.</summary>
    static void Leave()
    {
        Rlgl.Viewport(0, 0, Screen.Width, Screen.Height);
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.SetCullFace(hidden = GlBack);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
    }

    static void Draw(Camera camera)
    {
        var view = camera.View;
        Clear(camera);
        Collect(camera, view);
        items.Sort(static (a, b) => Compare(a, b));
        Prepare(view);
        var firstBlended = items.FindIndex(static item => item.Queue >= FirstBlended);
        if (firstBlended < 0) firstBlended = items.Count;
        for (var i = 0; i < firstBlended; i++) Draw(items[i], view);
        // The sky comes late: most of it is hidden by then and need not be painted.
        if (camera.Clear == ClearMode.Sky) DrawSky(view, camera.Zenith);
        for (var i = firstBlended; i < items.Count; i++) Draw(items[i], view);
        Flush();
    }

    static void Draw(in Item item, in View view)
    {
        if (item.Quads is { } written)
        {
            Use(item.Material, flat!);
            written.Write(quads, view);
            return;
        }
        if (item.Mesh is not { Mesh: { } mesh } renderer) return;
        var isRim = item.Material == rim;
        var program = item.Material.IsSolid && item.Queue != Faded ? solid! : clear!;
        Use(item.Material, program);
        HideInside(isRim, renderer.Transform.ToWorld);
        program.Set("world", renderer.Transform.ToWorld);
        program.Set("grown", isRim ? renderer.OutlineWidth : 0);
        program.Set("tint", isRim ? RimOf(renderer) ?? default
            : item.Material == silhouette ? renderer.Silhouette ?? default : item.Material.Color * renderer.Tint);
        MeshUpload.Of(isRim ? Hull.Of(mesh) : mesh).Draw();
    }

    /// <summary>A solid thing that lets show what is behind it for now.</summary>
    static bool IsFaded(MeshRenderer renderer, Material material) => material.IsSolid && renderer.Tint.A < 1;

    static Color? RimOf(MeshRenderer renderer) =>
        renderer.Outline ?? (renderer.Material is { Kind: MaterialKind.Outline } outlined ? outlined.RimColor : null);

    static void Clear(Camera camera)
    {
        int x = (int)(camera.Viewport.X * Screen.Width), y = (int)(camera.Viewport.Y * Screen.Height);
        int width = (int)(camera.Viewport.Width * Screen.Width), height = (int)(camera.Viewport.Height * Screen.Height);
        Rlgl.Viewport(x, y, width, height);
        Rlgl.EnableDepthMask();
        if (camera.Clear == ClearMode.Nothing) return;

        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, y, width, height);
        var colorToo = camera.Clear == ClearMode.Color;
        Rlgl.ColorMask(colorToo, colorToo, colorToo, colorToo);
        Color32 background = camera.Background;
        Rlgl.ClearColor(background.R, background.G, background.B, 255);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.DisableScissorTest();
    }

    static void DrawSky(in View view, Color zenith)
    {
        if (!Matrix4x4.Invert(view.FromWorld, out var back)) return;
        Flush();
        current = null;
        Rlgl.EnableDepthTest();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        sky!.Use();
        sky.Set("back", back);
        sky.Set("eye", view.Eye);
        sky.Set("horizon", Fog.Color);
        sky.Set("zenith", zenith);
        quads.AddWindow(Rect.Unit);
        quads.Draw();
    }

    static void Collect(Camera camera, in View view)
    {
        items.Clear();
        foreach (var renderer in meshes)
        {
            if ((camera.Mask & 1 << renderer.Object.Layer) == 0) continue;
            var bounds = renderer.WorldBounds;
            if (bounds.Empty || !view.Sees(bounds)) continue;
            var distance = Distance(view, bounds);
            var material = renderer.Material ?? plainSolid;
            if (IsFaded(renderer, material))
            {
                items.Add(new Item(renderer, null, material, distance, Faded));              // without its rim, which one would see inside it
                continue;
            }
            items.Add(new Item(renderer, null, material, distance, material.Queue));
            if (RimOf(renderer) is not null) items.Add(new Item(renderer, null, rim, distance, rim.Queue));
            if (renderer.Silhouette is null) continue;
            items.Add(new Item(renderer, null, silhouette, distance, AfterAll));
            items.Add(new Item(renderer, null, material, distance, AfterAll + 1));       // what nothing hides covers its silhouette again
        }
        foreach (var renderer in quadRenderers)
        {
            if ((camera.Mask & 1 << renderer.Object.Layer) == 0) continue;
            var bounds = renderer.WorldBounds;
            if (!bounds.Empty && view.Sees(bounds)) items.Add(new Item(null, renderer, renderer.Look, Distance(view, bounds), renderer.Look.Queue));
        }
    }

    static float Distance(in View view, in Bounds bounds) => Vector3.Dot(bounds.Center - view.Eye, view.Forward);

    /// <summary>Solid things by material, near ones first, since they hide others; what shows through from the far end on.</summary>
    static int Compare(in Item a, in Item b)
    {
        if (a.Queue != b.Queue) return a.Queue.CompareTo(b.Queue);
        if (a.Queue >= FirstBlended) return b.Distance.CompareTo(a.Distance);
        return a.Material != b.Material ? a.Material.Number.CompareTo(b.Material.Number) : a.Distance.CompareTo(b.Distance);
    }

    static void Prepare(in View view)
    {
        current = null;
        inUse = null;
        var count = ChooseLights(view.Eye);
        foreach (var program in (ReadOnlySpan<ShaderProgram>)[solid!, clear!, flat!])
        {
            program.Use();
            program.Set("view", view.FromWorld);
            program.Set("eye", view.Eye);
            if (program == flat) return;
            program.Set("lampCount", count);
            if (count == 0) continue;
            program.Set("lamps", lamps.AsSpan(0, count));
            program.Set("lampColors", lampColors.AsSpan(0, count));
        }
    }

    static void Flush()
    {
        if (!quads.Waiting) return;
        quads.Draw();
    }
}
