using System.Numerics;
using Raylib_cs;

namespace Vantor.Engine.Ui;

sealed partial class Canvas
{
    const int BuffersInTurn = 2;               // the card may still read the last picture's while this one is written

    const string VertexShader = """
        #version 330
        layout(location = 0) in vec2 corner;
        layout(location = 1) in vec2 place;
        layout(location = 2) in vec4 tint;
        uniform vec2 window;
        out vec2 pixel;
        out vec2 source;
        out vec4 color;
        void main()
        {
            pixel = corner;
            source = place;
            color = vec4(tint.rgb * tint.a, tint.a);
            gl_Position = vec4(corner / window * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    const string FragmentShader = """
        #version 330
        in vec2 pixel;
        in vec2 source;
        in vec4 color;
        uniform sampler2D picture;
        uniform vec4 clip;
        uniform vec2 soft;
        uniform float straight;
        out vec4 result;
        void main()
        {
            vec4 texel = texture(picture, source);
            texel.rgb *= mix(1.0, texel.a, straight);
            vec2 inside = clamp((min(pixel - clip.xy, clip.zw - pixel) + 0.5) / soft, 0.0, 1.0);
            result = texel * color * inside.x * inside.y;
        }
        """;

    readonly record struct Page(uint Array, uint Buffer);

    readonly List<Page>[] pages = [[], []];
    ShaderProgram? shader;
    uint indexes, sheet;
    Sheet? uploaded;
    int turn;

    /// <summary>Draws the picture. Rows of the window count from below, as ours do.</summary>
    public void Draw()
    {
        if (batches.Count == 0) return;
        Rlgl.DrawRenderBatchActive();
        shader ??= new ShaderProgram(VertexShader, FragmentShader);
        UploadSheet();
        turn = (turn + 1) % BuffersInTurn;
        UploadVertices();

        Begin(shader);
        foreach (var batch in batches)
        {
            if (batch.Camera is not { } camera)
            {
                Draw(batch, shader);
                continue;
            }
            End();
            Renderer.DrawOnStage(camera);
            Begin(shader);
        }
        End();
    }

    void Begin(ShaderProgram shader)
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        shader.Use();
        shader.Set("window", window.Max);
        Rlgl.ActiveTextureSlot(0);
    }

    static void End()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }

    unsafe void Draw(in Batch batch, ShaderProgram shader)
    {
        Rlgl.EnableTexture(batch.Texture is { } own ? TextureUploads.IdOf(own) : sheet);
        shader.Set("clip", new Vector4(batch.Clip.Min, batch.Clip.Max.X, batch.Clip.Max.Y));
        shader.Set("soft", Vector2.Max(batch.Clip.Soft, Vector2.One));
        shader.Set("straight", batch.Texture is null ? 0f : 1f);
        for (var first = batch.FirstQuad; first < batch.FirstQuad + batch.Quads;)
        {
            var inPage = first % PageQuads;
            var quads = Math.Min(batch.FirstQuad + batch.Quads - first, PageQuads - inPage);
            Rlgl.EnableVertexArray(pages[turn][first / PageQuads].Array);
            Rlgl.DrawVertexArrayElements(inPage * 6, quads * 6, null);
            first += quads;
        }
    }

    unsafe void UploadVertices()
    {
        for (var page = 0; page * PageQuads * 4 < count; page++)
        {
            if (page == pages[turn].Count) pages[turn].Add(NewPage());
            var part = vertices.AsSpan(page * PageQuads * 4, Math.Min(PageQuads * 4, count - page * PageQuads * 4));
            fixed (Vertex* data = part) Rlgl.UpdateVertexBuffer(pages[turn][page].Buffer, data, part.Length * sizeof(Vertex), 0);
        }
    }

    unsafe Page NewPage()
    {
        var array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        var buffer = Rlgl.LoadVertexBuffer(null, PageQuads * 4 * sizeof(Vertex), true);
        Rlgl.SetVertexAttribute(0, 2, Rlgl.FLOAT, false, sizeof(Vertex), 0);
        Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(Vertex), 8);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Vertex), 16);
        for (uint i = 0; i < 3; i++) Rlgl.EnableVertexAttribute(i);
        if (indexes != 0) Rlgl.EnableVertexBufferElement(indexes);
        else indexes = LoadIndexes();
        Rlgl.DisableVertexArray();
        return new Page(array, buffer);
    }

    static unsafe uint LoadIndexes()
    {
        var corners = QuadIndexes.For(PageQuads);
        fixed (ushort* data = corners) return Rlgl.LoadVertexBufferElement(data, corners.Length * sizeof(ushort), false);
    }

    unsafe void UploadSheet()
    {
        var source = Stamps.Sheet;
        var size = source.Texture.Width;
        fixed (Color32* pixels = source.Texture.Pixels)
        {
            if (uploaded != source)
            {
                if (sheet != 0) Rlgl.UnloadTexture(sheet);
                uploaded = source;
                sheet = Rlgl.LoadTexture(pixels, size, size, PixelFormat.UncompressedR8G8B8A8, 1);
                Rlgl.TextureParameters(sheet, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
                Rlgl.TextureParameters(sheet, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
            }
            else if (source.Changed is { End: > 0 } rows)
            {
                var changed = pixels + rows.First * size;
                Rlgl.UpdateTexture(sheet, 0, rows.First, size, rows.End - rows.First, PixelFormat.UncompressedR8G8B8A8, changed);
            }
        }
        source.Uploaded();
    }
}
