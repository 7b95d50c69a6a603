namespace Vantor.Engine;

/// <summary>What the graphics card runs. Fog and light are the same for everything that stands in the world.</summary>
static class Shaders
{
    const string Fog = """
        uniform vec4 fog;                // colour and density
        vec3 fogged(vec3 color, float distance)
        {
            float thick = distance * fog.a;
            return mix(fog.rgb, color, exp(-thick * thick));
        }
        """;

    public const string SurfaceVertex = """
        #version 330
        layout(location = 0) in vec3 point;
        layout(location = 1) in vec4 direction;
        layout(location = 2) in vec2 place;
        layout(location = 3) in vec4 paint;
        uniform mat4 world;
        uniform mat4 view;
        uniform vec3 eye;
        uniform vec4 part;               // tiling and offset of the texture
        uniform float shaded;
        uniform vec4 shade;
        uniform float grown;
        uniform vec4 lamps[8];           // where, and how far
        uniform vec4 lampColors[8];
        uniform int lampCount;
        out vec2 source;
        out vec3 light;
        out float cover;                 // what the vertex lets show of itself; solid surfaces take no notice of it
        out float far;

        // Warm light from above and the side of +x, cool shade below: each axis has its own.
        vec3 daylight(vec3 n)
        {
            vec3 square = n * n;
            return square.x * (n.x > 0.0 ? vec3(0.93, 0.91, 0.88) : vec3(0.76, 0.78, 0.83))
                 + square.y * (n.y > 0.0 ? vec3(1.04, 1.03, 1.0) : vec3(0.58, 0.61, 0.68))
                 + square.z * (n.z > 0.0 ? vec3(0.82, 0.83, 0.86) : vec3(0.87, 0.86, 0.85));
        }

        void main()
        {
            vec3 n = normalize(mat3(world) * (direction.xyz * 2.0 - 1.0));
            vec3 at = (world * vec4(point, 1.0)).xyz + n * grown;
            vec3 shine = mix(vec3(1.0), daylight(n), shaded);
            for (int i = 0; i < lampCount; i++)
            {
                vec3 way = lamps[i].xyz - at;
                float near = clamp(1.0 - length(way) / lamps[i].w, 0.0, 1.0);
                shine += lampColors[i].rgb * near * near * max(0.25, dot(n, normalize(way)));
            }
            light = shine * mix(shade.rgb, vec3(1.0), paint.rgb);
            cover = paint.a;
            source = place * part.xy + part.zw;
            far = distance(at, eye);
            gl_Position = view * vec4(at, 1.0);
            // A rim lies a little behind its thing, or it would cover the hollows between the thing's own parts.
            vec4 behind = view * vec4(at + normalize(at - eye) * grown * 3.0, 1.0);
            gl_Position.z = behind.z / behind.w * gl_Position.w;
        }
        """;

    const string OfSurface = "#version 330\n" + Fog + """

        in vec2 source;
        in vec3 light;
        in float far;
        uniform sampler2D picture;
        uniform vec4 tint;
        out vec4 result;

        """;

    /// <summary>It never gives a pixel up, so the card can leave out what is hidden before it paints it.</summary>
    public const string SolidFragment = OfSurface + """
        void main()
        {
            result = vec4(fogged(texture(picture, source).rgb * light * tint.rgb, far), 1.0);
        }
        """;

    public const string ClearFragment = OfSurface + """
        in float cover;
        void main()
        {
            vec4 texel = texture(picture, source) * tint * vec4(1.0, 1.0, 1.0, cover);
            if (texel.a < 0.02) discard;
            result = vec4(fogged(texel.rgb * light, far), texel.a);
        }
        """;

    public const string QuadVertex = """
        #version 330
        layout(location = 0) in vec3 point;
        layout(location = 1) in vec2 place;
        layout(location = 2) in vec4 paint;
        uniform mat4 view;
        uniform vec3 eye;
        uniform vec4 part;               // tiling and offset of the texture
        uniform vec4 tint;
        out vec2 source;
        out vec4 color;
        out float far;
        void main()
        {
            source = place * part.xy + part.zw;
            color = paint * tint;
            far = distance(point, eye);
            gl_Position = view * vec4(point, 1.0);
        }
        """;

    public const string QuadFragment = "#version 330\n" + Fog + """

        in vec2 source;
        in vec4 color;
        in float far;
        uniform sampler2D picture;
        uniform float glowing;           // added light fades into the fog instead of taking its colour
        out vec4 result;
        void main()
        {
            vec4 texel = texture(picture, source) * color;
            if (texel.a < 0.004) discard;
            float thick = far * fog.a;
            result = glowing > 0.5 ? vec4(texel.rgb, texel.a * exp(-thick * thick)) : vec4(fogged(texel.rgb, far), texel.a);
        }
        """;

    public const string SkyVertex = """
        #version 330
        layout(location = 0) in vec3 corner;
        uniform mat4 back;               // from the picture into the world
        uniform vec3 eye;
        out vec3 way;
        void main()
        {
            vec4 at = back * vec4(corner.xy, 1.0, 1.0);
            way = at.xyz / at.w - eye;
            gl_Position = vec4(corner.xy, 1.0, 1.0);
        }
        """;

    public const string SkyFragment = """
        #version 330
        in vec3 way;
        uniform vec4 horizon;
        uniform vec4 zenith;
        out vec4 result;
        void main()
        {
            float height = max(0.0, normalize(way).y);
            result = vec4(mix(horizon.rgb, zenith.rgb, 1.0 - pow(1.0 - height, 2.5)), 1.0);
        }
        """;

    public const string WindowVertex = """
        #version 330
        layout(location = 0) in vec3 corner;
        void main()
        {
            gl_Position = vec4(corner, 1.0);
        }
        """;

    /// <summary>
    /// Copies the picture and finds its edges. Depth runs straight across a flat surface: where it bends, a surface ends. Edges
    /// are left open in the window's own depth, so that the next shader runs for them alone.
    /// </summary>
    public const string EdgeFragment = """
        #version 330
        uniform sampler2D picture;
        uniform sampler2D depth;
        out vec4 result;
        void main()
        {
            const ivec2 x = ivec2(1, 0), y = ivec2(0, 1);
            ivec2 at = ivec2(gl_FragCoord.xy);
            float own = 2.0 * texelFetch(depth, at, 0).r;
            float bendX = abs(texelFetch(depth, at - x, 0).r + texelFetch(depth, at + x, 0).r - own);
            float bendY = abs(texelFetch(depth, at - y, 0).r + texelFetch(depth, at + y, 0).r - own);
            gl_FragDepth = max(bendX, bendY) < 1e-6 ? 0.0 : 1.0;
            result = vec4(texelFetch(picture, at, 0).rgb, 1.0);
        }
        """;

    /// <summary>
    /// From a pixel at an edge it looks along the edge both ways for the next step of the staircase; near a step that cuts into
    /// the pixel's row, the other side shows through.
    /// </summary>
    public const string StairFragment = """
        #version 330
        uniform sampler2D picture;
        uniform sampler2D depth;
        out vec4 result;

        const float straight = 1e-6;
        const int farthest = 8;

        float z(ivec2 at) { return texelFetch(depth, at, 0).r; }
        float bend(ivec2 at, ivec2 way) { return abs(z(at - way) + z(at + way) - 2.0 * z(at)); }

        // Pixels to the end of the stair, and as y whether the other side cuts into this row there, and only into this one: a
        // corner is no stair.
        vec2 follow(ivec2 at, ivec2 along, ivec2 over)
        {
            for (int i = 1; i <= farthest; i++)
            {
                at += along;
                if (bend(at, over) < straight) return vec2(float(i) - 0.5, 0.0);
                if (bend(at + over, over) < straight) return vec2(float(i) - 0.5, bend(at - over, over) < straight ? 0.0 : 1.0);
            }
            return vec2(float(farthest), 0.0);
        }

        // The true edge falls from half a pixel at the end of the stair to nothing in its middle: what it leaves of this pixel.
        float share(vec2 end, float stair)
        {
            float from = end.x - 0.5, to = min(end.x + 0.5, stair / 2.0);
            return to > from ? end.y * (to - from) * (0.5 - (from + to) / 2.0 / stair) : 0.0;
        }

        void main()
        {
            const ivec2 x = ivec2(1, 0), y = ivec2(0, 1);
            ivec2 at = ivec2(gl_FragCoord.xy);
            float acrossX = 2.0 * bend(at, x) + bend(at + y, x) + bend(at - y, x);
            float acrossY = 2.0 * bend(at, y) + bend(at + x, y) + bend(at - x, y);
            ivec2 over = acrossY > acrossX ? y : x;
            ivec2 along = ivec2(1) - over;
            if (bend(at - over, over) > bend(at + over, over)) over = -over;

            vec2 back = follow(at, -along, over), forth = follow(at, along, over);
            float stair = back.x + forth.x;
            result = vec4(mix(texelFetch(picture, at, 0).rgb, texelFetch(picture, at + over, 0).rgb, share(back, stair) + share(forth, stair)), 1.0);
        }
        """;
}
