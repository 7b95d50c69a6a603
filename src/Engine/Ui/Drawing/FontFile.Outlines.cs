using System.Numerics;

namespace Vantor.Engine.Ui;

// The shapes of the letters.
sealed partial class FontFile
{
    public Outline Shape(int glyph)
    {
        var outline = new Outline();
        AddShape(outline, glyph, Matrix3x2.CreateScale(unit), 0);
        return outline;
    }

    void AddShape(Outline outline, int glyph, Matrix3x2 place, int depth)
    {
        var loca = tables["loca"];
        var from = longOffsets ? (int)U32(loca + glyph * 4) : U16(loca + glyph * 2) * 2;
        var to = longOffsets ? (int)U32(loca + glyph * 4 + 4) : U16(loca + glyph * 2 + 2) * 2;
        if (from == to || depth > 5) return;
        var at = tables["glyf"] + from;
        var contours = S16(at);
        if (contours >= 0) AddContours(outline, at + 10, contours, place);
        else AddComponents(outline, at + 10, place, depth);
    }

    /// <summary>Letters with marks are put together from others.</summary>
    void AddComponents(Outline outline, int at, Matrix3x2 place, int depth)
    {
        const int wide = 1, offsets = 2, oneScale = 8, more = 32, twoScales = 64, matrix = 128;
        int flags;
        do
        {
            flags = U16(at);
            var glyph = U16(at + 2);
            at += 4;
            float x = 0, y = 0;
            if ((flags & offsets) != 0) (x, y) = (flags & wide) != 0 ? (S16(at), S16(at + 2)) : ((sbyte)data[at], (sbyte)data[at + 1]);
            at += (flags & wide) != 0 ? 4 : 2;
            var own = Matrix3x2.Identity;
            if ((flags & oneScale) != 0)
            {
                own = Matrix3x2.CreateScale(S16(at) / 16384f);
                at += 2;
            }
            else if ((flags & twoScales) != 0)
            {
                own = Matrix3x2.CreateScale(S16(at) / 16384f, S16(at + 2) / 16384f);
                at += 4;
            }
            else if ((flags & matrix) != 0)
            {
                own = new Matrix3x2(S16(at) / 16384f, S16(at + 2) / 16384f, S16(at + 4) / 16384f, S16(at + 6) / 16384f, 0, 0);
                at += 8;
            }
            own.Translation = new Vector2(x, y);
            AddShape(outline, glyph, own * place, depth + 1);
        }
        while ((flags & more) != 0);
    }

    void AddContours(Outline outline, int at, int contours, Matrix3x2 place)
    {
        const int onCurve = 1, shortX = 2, shortY = 4, repeats = 8, sameX = 16, sameY = 32;
        if (contours == 0) return;
        var ends = at;
        var count = U16(ends + contours * 2 - 2) + 1;
        at += contours * 2;
        at += 2 + U16(at);                                     // hinting instructions

        var flags = new byte[count];
        for (var i = 0; i < count; i++)
        {
            flags[i] = data[at++];
            if ((flags[i] & repeats) == 0) continue;
            for (var again = data[at++]; again > 0 && i + 1 < count; again--, i++) flags[i + 1] = flags[i];
        }
        var points = new Vector2[count];
        var value = 0;
        for (var i = 0; i < count; i++) points[i].X = value += Step(flags[i], shortX, sameX);
        value = 0;
        for (var i = 0; i < count; i++) points[i].Y = value += Step(flags[i], shortY, sameY);
        for (var i = 0; i < count; i++) points[i] = Vector2.Transform(points[i], place);

        var first = 0;
        for (var i = 0; i < contours; i++)
        {
            var end = U16(ends + i * 2);
            AddContour(outline, points.AsSpan(first, end - first + 1), flags.AsSpan(first, end - first + 1));
            first = end + 1;
        }

        int Step(byte flag, int isShort, int same)
        {
            if ((flag & isShort) != 0) return (flag & same) != 0 ? data[at++] : -data[at++];
            if ((flag & same) != 0) return 0;
            at += 2;
            return S16(at - 2);
        }

        static void AddContour(Outline outline, Span<Vector2> points, Span<byte> flags)
        {
            if (points.Length < 2) return;
            // Between two bends lies an unwritten point of the curve.
            var start = (points[0] + points[^1]) / 2;
            if ((flags[^1] & onCurve) != 0) start = points[^1];
            if ((flags[0] & onCurve) != 0) start = points[0];
            outline.Move(start.X, start.Y);
            Vector2? bend = null;
            for (var i = 0; i < points.Length; i++)
            {
                var point = points[i];
                if ((flags[i] & onCurve) == 0)
                {
                    if (bend is { } before) outline.Curve(before.X, before.Y, (before.X + point.X) / 2, (before.Y + point.Y) / 2);
                    bend = point;
                    continue;
                }
                if (bend is { } over) outline.Curve(over.X, over.Y, point.X, point.Y);
                else outline.Line(point.X, point.Y);
                bend = null;
            }
            if (bend is { } last) outline.Curve(last.X, last.Y, start.X, start.Y);
            outline.Close();
        }
    }
}
