using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// Fills outlines into a grid of pixels: how much of each pixel lies inside. Every edge adds the area to its right within its
/// pixel row; summing each row from the left gives the coverage.
/// </summary>
sealed class Coverage
{
    const int Spill = 2;         // an edge at the right border adds to cells beyond it

    float[] cells = [];
    int stride;

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Row 0 is the lowest.</summary>
    public float this[int x, int y] => cells[y * stride + x];

    public void Clear(int width, int height)
    {
        (Width, Height) = (width, height);
        stride = width + Spill;
        if (cells.Length < stride * height) cells = new float[stride * height];
        Array.Clear(cells);
    }

    public void Add(Outline outline, Func<Vector2, Vector2> place)
    {
        foreach (var segment in outline.Segments)
        {
            Vector2 from = place(segment.From), to = place(segment.To);
            if (segment.Straight)
            {
                Edge(from, to);
                continue;
            }
            var bend = place(segment.Bend);
            var steps = 1 + (int)MathF.Sqrt((from - 2 * bend + to).Length() * 2);
            var before = from;
            for (var i = 1; i <= steps; i++)
            {
                var t = i / (float)steps;
                var next = i == steps ? to : Vector2.Lerp(Vector2.Lerp(from, bend, t), Vector2.Lerp(bend, to, t), t);
                Edge(before, next);
                before = next;
            }
        }
    }

    void Edge(Vector2 from, Vector2 to)
    {
        if (from.Y == to.Y) return;
        var direction = from.Y < to.Y ? 1f : -1f;
        if (direction < 0) (from, to) = (to, from);
        var slope = (to.X - from.X) / (to.Y - from.Y);
        var x = from.X;
        if (from.Y < 0) x -= from.Y * slope;
        var last = Math.Min(Height, (int)MathF.Ceiling(to.Y));
        for (var y = Math.Max(0, (int)from.Y); y < last; y++)
        {
            var rise = Math.Min(y + 1, to.Y) - Math.Max(y, from.Y);
            var next = x + slope * rise;
            Row(y * stride, Math.Clamp(Math.Min(x, next), 0, Width), Math.Clamp(Math.Max(x, next), 0, Width), direction * rise);
            x = next;
        }
    }

    void Row(int row, float left, float right, float area)
    {
        var first = (int)left;
        var end = (int)MathF.Ceiling(right);
        if (end <= first + 1)
        {
            var middle = (left + right) / 2 - first;
            cells[row + first] += area * (1 - middle);
            cells[row + first + 1] += area * middle;
            return;
        }
        // The edge crosses several pixels of this row: a triangle in the first, trapezia between, the rest in the last.
        var step = 1 / (right - left);
        var start = 1 - (left - first);
        var firstArea = step * start * start / 2;
        cells[row + first] += area * firstArea;
        var stop = right - end + 1;
        var lastArea = step * stop * stop / 2;
        if (end == first + 2) cells[row + first + 1] += area * (1 - firstArea - lastArea);
        else
        {
            var second = step * (start + 0.5f);
            cells[row + first + 1] += area * (second - firstArea);
            for (var x = first + 2; x < end - 1; x++) cells[row + x] += area * step;
            cells[row + end - 1] += area * (1 - (second + (end - first - 3) * step) - lastArea);
        }
        cells[row + end] += area * lastArea;
    }

    /// <summary>Turns the collected areas into coverage, 0 to 1.</summary>
    public void Sum()
    {
        for (var y = 0; y < Height; y++)
        {
            var sum = 0f;
            for (var i = y * stride; i < y * stride + Width; i++)
            {
                sum += cells[i];
                cells[i] = Math.Min(MathF.Abs(sum), 1);
            }
        }
    }

    /// <summary>Grows what was summed by so many pixels to all sides, with round corners.</summary>
    public void Spread(float radius)
    {
        if (radius <= 0) return;
        var reach = (int)MathF.Ceiling(radius);
        var before = cells.AsSpan(0, stride * Height).ToArray();
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++) cells[y * stride + x] = Densest(x, y);

        float Densest(int x, int y)
        {
            var densest = 0f;
            for (var row = Math.Max(0, y - reach); row <= Math.Min(Height - 1, y + reach); row++)
                for (var column = Math.Max(0, x - reach); column <= Math.Min(Width - 1, x + reach); column++)
                {
                    var near = Math.Clamp(radius + 1 - new Vector2(column - x, row - y).Length(), 0, 1);
                    densest = Math.Max(densest, near * before[row * stride + column]);
                }
            return densest;
        }
    }

    /// <summary>Softens what was summed: three passes of a box come close to a bell curve.</summary>
    public void Blur(int radius)
    {
        if (radius <= 0) return;
        var line = new float[Math.Max(Width, Height)];
        for (var pass = 0; pass < 3; pass++)
        {
            for (var y = 0; y < Height; y++) Smear(y * stride, 1, Width, radius, line);
            for (var x = 0; x < Width; x++) Smear(x, stride, Height, radius, line);
        }
    }

    void Smear(int start, int step, int count, int radius, float[] line)
    {
        for (var i = 0; i < count; i++) line[i] = cells[start + i * step];
        var sum = 0f;
        for (var i = 0; i < Math.Min(radius, count); i++) sum += line[i];
        for (var i = 0; i < count; i++)
        {
            if (i + radius < count) sum += line[i + radius];
            if (i - radius - 1 >= 0) sum -= line[i - radius - 1];
            cells[start + i * step] = sum / (2 * radius + 1);
        }
    }
}
