using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>
/// Takes the steps out of slanting edges. The world is drawn beside the window; on its way there each pixel at the edge of a
/// surface takes over some of what lies behind the edge. Depth tells where surfaces end, so pictures on them and the screens
/// above the world stay as sharp as they are.
/// </summary>
sealed unsafe partial class EdgeSmoothing
{
    const uint ReadFrom = 0x8CA8, ColorPart = 0x4000;

    readonly ShaderProgram edges = new(Shaders.WindowVertex, Shaders.EdgeFragment), stairs = new(Shaders.WindowVertex, Shaders.StairFragment);
    uint frame, picture, depth;
    int width, height;
    bool works;

    /// <summary>What is drawn from now on waits for <see cref="Finish"/>. False where the driver cannot do that.</summary>
    public bool Begin()
    {
        if (width != Screen.Width || height != Screen.Height) Resize();
        if (!works) return false;
        Rlgl.EnableFramebuffer(frame);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        return true;
    }

    /// <summary>Likewise, on top of what the window shows already.</summary>
    public bool BeginOver()
    {
        if (!Begin()) return false;
        Rlgl.BindFramebuffer(ReadFrom, 0);
        Blit(0, 0, width, height, 0, 0, width, height, ColorPart);
        Rlgl.BindFramebuffer(ReadFrom, frame);
        return true;
    }

    /// <summary>Brings a part of the picture, 0 to 1 from the lower left, into the window.</summary>
    public void Finish(Rect part, WorldQuads quads)
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, width, height);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableColorBlend();
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(depth);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(picture);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        ForgetDepth();
        Draw(edges, part, quads);
        Rlgl.DisableDepthMask();
        Draw(stairs, part, quads);
        Rlgl.EnableColorBlend();
    }

    /// <summary>An earlier picture has left its edges in the window.</summary>
    static void ForgetDepth()
    {
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }

    static void Draw(ShaderProgram program, Rect part, WorldQuads quads)
    {
        program.Use();
        program.Set("picture", 0);
        program.Set("depth", 1);
        quads.AddWindow(part);
        quads.Draw();
    }

    void Resize()
    {
        if (frame != 0)
        {
            Rlgl.UnloadFramebuffer(frame);           // with its depth
            Rlgl.UnloadTexture(picture);
        }
        (width, height) = (Screen.Width, Screen.Height);
        picture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        depth = Rlgl.LoadTextureDepth(width, height, false);
        frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, picture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        works = Rlgl.FramebufferComplete(frame);
        Rlgl.DisableFramebuffer();
    }

    /// <summary>The package declares it without its parameters.</summary>
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Blit(int left, int bottom, int right, int top, int toLeft, int toBottom, int toRight, int toTop, uint parts);
}
