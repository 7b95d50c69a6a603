using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>Textures on the graphics card. They leave it when nothing in the game holds the texture any more.</summary>
static class TextureUploads
{
    sealed class Upload
    {
        public uint Id;
        public int Version;

        ~Upload()
        {
            if (Id != 0) unused.Enqueue(Id);
        }
    }

    static readonly ConditionalWeakTable<Texture, Upload> uploads = [];
    static readonly ConcurrentQueue<uint> unused = new();

    public static unsafe uint IdOf(Texture texture)
    {
        var upload = uploads.GetOrCreateValue(texture);
        if (upload.Id != 0 && upload.Version == texture.Version) return upload.Id;
        fixed (Color32* pixels = texture.Pixels)
        {
            if (upload.Id == 0) upload.Id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
            else Rlgl.UpdateTexture(upload.Id, 0, 0, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
        }
        Filter(upload.Id, texture);
        upload.Version = texture.Version;
        return upload.Id;
    }

    /// <summary>
    /// Far away, smaller copies of the picture keep it from flickering; close by, its pixels stay sharp unless it is smooth.
    /// </summary>
    static unsafe void Filter(uint id, Texture texture)
    {
        var levels = 1;
        if (texture.Shrinks) Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &levels);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, texture.Smooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, texture switch
        {
            { Shrinks: true, Smooth: true } => Rlgl.TEXTURE_FILTER_MIP_LINEAR,
            { Shrinks: true } => Rlgl.TEXTURE_FILTER_NEAREST_MIP_LINEAR,
            { Smooth: true } => Rlgl.TEXTURE_FILTER_LINEAR,
            _ => Rlgl.TEXTURE_FILTER_NEAREST,
        });
        var wrap = texture.Repeat ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, wrap);
    }

    /// <summary>Frees what the collector found; only the thread that draws may talk to the card.</summary>
    public static void FreeUnused()
    {
        while (unused.TryDequeue(out var id)) Rlgl.UnloadTexture(id);
    }
}
