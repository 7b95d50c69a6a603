using System.Numerics;
using Raylib_cs;

namespace Vantor.Engine;

static partial class Renderer
{
    const int GlBack = 1, GlFront = 0;

    static int hidden = GlBack;          // the side of triangles that is left out at present
    static Material? current;
    static ShaderProgram? inUse;

    /// <summary>
    /// Our world is left-handed: what the library takes for the front is the back. A rim is the inside of a larger shape, and a
    /// mirrored shape turns everything round once more.
    /// </summary>
    static void HideInside(bool isRim, in Matrix4x4 world)
    {
        var side = isRim != world.GetDeterminant() < 0 ? GlBack : GlFront;
        if (side != hidden) Rlgl.SetCullFace(hidden = side);
    }

    static void Use(Material material, ShaderProgram program)
    {
        if (material == current && program == inUse) return;
        Flush();
        (current, inUse) = (material, program);
        // Before the shader: where the blending changes, the library flushes its own batch and takes the shader off.
        var kind = material.Kind;
        Rlgl.SetBlendMode(kind == MaterialKind.Additive ? BlendMode.Additive : BlendMode.Alpha);
        program.Use();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(material.Texture is { } texture ? TextureUploads.IdOf(texture) : Rlgl.GetTextureIdDefault());

        if (material.OnTop) Rlgl.DisableDepthTest();
        else Rlgl.EnableDepthTest();
        // Glass and leaves keep their place in depth, or the faces of one chunk would shine through each other.
        if (program != flat && kind is not (MaterialKind.Water or MaterialKind.Additive)) Rlgl.EnableDepthMask();
        else Rlgl.DisableDepthMask();

        var fog = Fog.Color;
        program.Set("fog", new Vector4(fog.R, fog.G, fog.B, Fog.On ? Fog.Density : 0));
        var moved = material.Offset + material.Flow * Time.Now;
        program.Set("part", new Vector4(material.Tiling, moved.X - MathF.Floor(moved.X), moved.Y - MathF.Floor(moved.Y)));
        if (program == flat)
        {
            Rlgl.DisableBackfaceCulling();
            flat.Set("tint", material.Color);
            flat.Set("glowing", kind == MaterialKind.Additive ? 1f : 0f);
            return;
        }
        Rlgl.EnableBackfaceCulling();
        program.Set("shaded", kind is MaterialKind.Unlit or MaterialKind.Additive ? 0f : 1f);
        program.Set("shade", material.Shade);
    }
}
