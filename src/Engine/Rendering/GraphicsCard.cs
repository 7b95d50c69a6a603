using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>What draws the pictures of this machine.</summary>
static class GraphicsCard
{
    const int RendererName = 0x1F01;     // GL_RENDERER
    const int FewCores = 4;

    static readonly string[] programs = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic", "Basic Render"];

    /// <summary>
    /// 0 for a processor that draws by itself and has little to spare, 1 for a strong one or what nobody knows, 2 for a card.
    /// </summary>
    public static int Tier()
    {
        if (Name().Length == 0) return 1;
        if (!IsMissing) return 2;
        return Environment.ProcessorCount < FewCores ? 0 : 1;
    }

    /// <summary>The processor draws, as far as is known.</summary>
    public static bool IsMissing
    {
        get
        {
            var name = Name();
            return programs.Any(name.Contains);
        }
    }

    /// <summary>Raylib keeps OpenGL's functions to itself; where its library lets them be seen, one of them tells the name.</summary>
    public static unsafe string Name()
    {
        if (!NativeLibrary.TryLoad("raylib", typeof(Raylib).Assembly, null, out var library)) return "";
        if (!NativeLibrary.TryGetExport(library, "glad_glGetString", out var place)) return "";
        var getString = *(delegate* unmanaged<int, nint>*)place;
        return getString is null ? "" : Marshal.PtrToStringUTF8(getString(RendererName)) ?? "";
    }
}
