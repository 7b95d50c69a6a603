using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Vantor.Engine.Ui;

/// <summary>Textures on the graphics card.</summary>
static class Uploads
{
    sealed class Upload
    {
        public uint Id;
        public int Version;
    }

    static readonly ConditionalWeakTable<Texture, Upload> uploads = [];

    public static unsafe uint IdOf(Texture texture)
    {
        var upload = uploads.GetOrCreateValue(texture);
        if (upload.Id != 0 && upload.Version == texture.Version) return upload.Id;
        fixed (Color32* pixels = texture.Pixels)
        {
            if (upload.Id == 0) upload.Id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
            else Rlgl.UpdateTexture(upload.Id, 0, 0, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
        }
        var filter = texture.Smooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
        var wrap = texture.Repeat ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        foreach (var (what, how) in (ReadOnlySpan<(int, int)>)[(Rlgl.TEXTURE_MIN_FILTER, filter), (Rlgl.TEXTURE_MAG_FILTER, filter), (Rlgl.TEXTURE_WRAP_S, wrap), (Rlgl.TEXTURE_WRAP_T, wrap)])
            Rlgl.TextureParameters(upload.Id, what, how);
        upload.Version = texture.Version;
        return upload.Id;
    }
}
