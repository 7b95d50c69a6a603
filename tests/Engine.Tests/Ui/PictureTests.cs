/*
 * Checks the vertices and batches that widgets and OnGui pictures turn into, in pixels counted
 * from the lower left. With puts a widget on the screen, Compose runs a frame and then builds the
 * canvas, and the tests read the corners from it. A quad takes four vertices, with 0 and 2 as
 * opposite corners, which is why indices go in steps of four. On the 1000 by 600 screen from
 * SitDown a pixel is a unit, so a centred sprite stands around x = 500.
 */
using System.Numerics;
using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

/// <summary>What is drawn, as quads: no window needed.</summary>
public class PictureTests
{
    public PictureTests() => SitDown();

    static SceneObject With(Widget widget)
    {
        var holder = new SceneObject("holder") { Parts = { widget } };
        Scenes.Add(holder);
        return holder;
    }

    /// <summary>
    /// Hands out Widgets.Canvas itself, so take what you need from it before you compose again.
    /// </summary>
    static Canvas Compose()
    {
        Runtime.Frame(0.02f);
        Widgets.Compose();
        return Widgets.Canvas;
    }

    /// <summary>
    /// Without vertices this gives MaxValue and MinValue, so look at the number of vertices first
    /// where nothing may be drawn.
    /// </summary>
    static (float Left, float Right) Span(Canvas canvas)
    {
        float left = float.MaxValue, right = float.MinValue;
        foreach (var vertex in canvas.Vertices) (left, right) = (MathF.Min(left, vertex.X), MathF.Max(right, vertex.X));
        return (left, right);
    }

    /// <summary>
    /// The sprite is 100 wide and reaches from 450 to 550. Half a fill ends at 500, 7 counts as 1,
    /// and -1 and NaN as 0; equal numbers for left and right mark the cases with no vertices.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 450, 500)]
    [InlineData(7, 450, 550)]
    [InlineData(-1, 0, 0)]
    [InlineData(float.NaN, 0, 0)]
    public void A_fill_outside_its_range_is_drawn_as_the_nearer_end(float fill, float left, float right)
    {
        With(new Sprite { Name = "circle", Fill = fill });
        var canvas = Compose();
        if (left == right) Assert.Equal(0, canvas.Vertices.Length);
        else Assert.Equal((left, right), Span(canvas));
    }

    [Fact]
    public void A_round_picture_is_round_wherever_it_stands()
    {
        Screen.Resize(1280, 720);
        var holder = With(new Sprite { Name = "circle", Width = 24, Height = 24, KeepsAspect = true });
        for (var y = 0; y < 10; y++)
        {
            holder.Transform.LocalPosition = new Vector3(y * 0.7f, y * 0.3f, 0);
            var corners = Compose().Vertices;
            // 1280 by 720 has 1.2 pixels per unit: 24 * 1.2 = 28.8, which becomes 29 on both
            // sides. Rounding each edge for itself could give 28 as well, depending on the place.
            Assert.Equal((29, 29), (corners[2].X - corners[0].X, corners[2].Y - corners[0].Y));
        }
    }

    [Fact]
    public void A_flipped_sprite_keeps_its_edges()
    {
        var sprite = new Sprite { Name = "box" };
        With(sprite);
        // The first quad is 14 high and 12 once flipped, so a flip that left the heights where
        // they were would show here.
        Assert.Equal(14, FirstHeight());
        sprite.Flip = Flip.Vertical;
        Assert.Equal(12, FirstHeight());

        static float FirstHeight() => Compose().Vertices is var corners ? corners[2].Y - corners[0].Y : 0;
    }

    [Theory]
    [InlineData(Pivot.Left, 0)]
    [InlineData(Pivot.Center, 0.5f)]
    [InlineData(Pivot.Right, 1)]
    public void The_lines_of_a_text_stand_as_its_pivot_says(Pivot pivot, float part)
    {
        With(new Label { Text = "HH\nHHHHHH", Size = 40, Pivot = pivot, Effect = TextEffect.None });
        var corners = Compose().Vertices;
        // Two letters give corners 0 to 7, so 6 is the far corner of the first line's last letter
        // and 8 begins the second line. TextEffect.None keeps further quads out of this count.
        float first = corners[0].X, firstEnd = corners[6].X, second = corners[8].X, secondEnd = corners[^2].X;
        Assert.Equal(second + (secondEnd - second) * part, first + (firstEnd - first) * part, 1.5f);
    }

    [Fact]
    public void Unknown_sprites_and_missing_pictures_draw_nothing()
    {
        With(new Sprite { Name = "no such thing" });
        With(new Sprite { Name = null });
        With(new Picture());
        With(new Label { Text = null });
        Assert.Equal(0, Compose().Vertices.Length);
        Assert.False(Atlas.Main.Has("no such thing"));
        Assert.Equal((32, 32), (Atlas.Main.Find("circle")!.Width, Atlas.Main.Find("circle")!.Height));
    }

    [Fact]
    public void A_text_of_100000_characters_is_harmless()
    {
        var text = string.Concat(Enumerable.Repeat("[[b]word[FF] ", 7700));
        foreach (var overflow in Enum.GetValues<TextOverflow>())
        {
            var holder = With(new Label { Text = text, Overflow = overflow, Width = 400, Height = 300 });
            // Enough to show that something is drawn, yet at most 10,000 quads for 7700 * 13 =
            // 100,100 characters.
            Assert.InRange(Compose().Vertices.Length, 4, 40_000);
            holder.DestroyNow();
        }
        Assert.StartsWith("[word[FF] ", Markup.Strip(text));
    }

    [Fact]
    public void Panels_stand_by_depth_then_widgets_then_the_tree()
    {
        static Widget Box(int red, int depth = 0) => new Sprite { Name = "circle", Color = new Color32((byte)red, 0, 0), Depth = depth };
        static SceneObject Holding(params ReadOnlySpan<Component> parts)
        {
            var place = new SceneObject("place");
            foreach (var part in parts) place.Add(part);
            return place;
        }
        var high = Holding(new Panel { Depth = 5, Alpha = 0.5f }, Box(4));
        high.Add(Holding(new Panel { Depth = 1, Alpha = 0.5f }, Box(3)));
        Scenes.Add(high);
        Scenes.Add(new SceneObject("low") { Parts = { Holding(Box(2, depth: 1)), Holding(Box(0)), Holding(Box(1)) } });
        var canvas = Compose();
        // Red tells which box a quad comes from. Box 2 follows 0 and 1 because of its depth; 3
        // comes before 4 because its panel has depth 1, although that panel hangs inside the one
        // with depth 5. Both follow the low boxes, although they were added first.
        Assert.Equal([0, 1, 2, 3, 4], Enumerable.Range(0, 5).Select(i => (int)canvas.Vertices[i * 4].Color.R));
        // Alpha multiplies down the tree: 255 * 0.5 * 0.5 = 63 and 255 * 0.5 = 127, cut to whole
        // numbers.
        Assert.Equal([63, 127], new[] { 3, 4 }.Select(i => (int)canvas.Vertices[i * 4].Color.A));
        Assert.Single(canvas.Batches);
    }

    /// <summary>A page of 400 pixels, scrolled in a window of 100, and a square that lies above it though it was drawn before.</summary>
    sealed class Overlay : Component
    {
        static readonly Texture white = new(1, 1, [Color.White]);

        protected override void OnGui()
        {
            (Gui.Depth, Gui.Color) = (1, Color.Red);
            Gui.Picture(new Rect(10, 20, 30, 40), white);
            (Gui.Depth, Gui.Color) = (0, Color.Green);
            Gui.BeginScroll(new Rect(100, 100, 100, 100), new Vector2(0, 50), new Rect(0, 0, 80, 400));
            Gui.Picture(new Rect(0, 0, 80, 400), white);
            Gui.EndScroll();
        }
    }

    [Fact]
    public void What_is_drawn_at_once_stands_by_depth_and_stays_in_its_view()
    {
        Scenes.Add(new SceneObject("overlay") { Parts = { new Overlay() } });
        var canvas = Compose();
        var page = canvas.Batches.First(batch => canvas.Vertices[batch.FirstQuad * 4].Color.G == 255);
        // The view is 100 to 200 from the top, which is 400 to 500 from the bottom of 600 pixels.
        // The page begins 50 above it, at 550, and is not shortened; the clip area hides the rest.
        Assert.Equal((new Vector2(100, 400), new Vector2(200, 500)), (page.Clip.Min, page.Clip.Max));
        Assert.Equal(550, canvas.Vertices[page.FirstQuad * 4 + 2].Y);                // its upper end is scrolled out of sight
        var square = canvas.Vertices[^4..];
        Assert.Equal([10, 540, 40, 580, 255], [square[0].X, square[0].Y, square[2].X, square[2].Y, square[0].Color.R]);
    }

    /// <summary>It stands above what it explains, and below where there is no room.</summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(480, 280, false)]
    public void A_tooltip_stays_in_the_window(float x, float y, bool above)
    {
        Input.Feed.Point(Player.Pixel(x, y));
        Runtime.Frame(0.02f);
        Tooltip.Show("a hint that takes some room");
        var corners = Compose().Vertices;
        var pointer = Player.Pixel(x, y);
        var (lowest, highest) = (float.MaxValue, float.MinValue);
        foreach (var corner in corners) (lowest, highest) = (MathF.Min(lowest, corner.Y), MathF.Max(highest, corner.Y));
        Assert.True(corners.Length > 20 * 4);                // a letter each
        Assert.True(Span(Widgets.Canvas) is { Left: >= 0, Right: <= 1000 } && lowest >= 0 && highest <= 600);
        // At (480, 280) the pointer is 20 pixels below the upper edge, too little for the tooltip,
        // so it goes beneath.
        Assert.Equal(above, lowest > pointer.Y);
        Assert.Equal(!above, highest < pointer.Y);
    }

    [Fact]
    public void A_screen_at_rest_allocates_nothing()
    {
        for (var i = 0; i < 30; i++) Scenes.Add(Kit.Button("button", "Button " + i, 0, i * 10 - 150));
        Scenes.Add(Kit.List("list", 200, 0, 200, 300, 40));
        Scenes.Add(Kit.Input("input", "type", -300, 0, 200));
        // The count starts after 50 frames, so what is set up once stays out of it. Compose runs
        // Runtime.Frame too, so allocations made there are measured as well.
        for (var i = 0; i < 50; i++) Compose();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++) Compose();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.InRange(Widgets.Canvas.Batches.Count, 1, 20);
    }

    [Fact]
    public void A_widget_that_changes_its_parent_is_drawn_in_its_new_place()
    {
        SceneObject before = new("before"), after = new("after"), moved = new("moved") { Parts = { new Sprite { Name = "circle" } } };
        before.Add(moved);
        before.Transform.LocalPosition = new Vector3(100, 0, 0);
        Scenes.Add(before);
        Scenes.Add(after);
        Assert.Equal((550, 650), Span(Compose()));
        // With its local place kept, the sprite goes from around 600 to around 500.
        moved.Transform.SetParent(after, keepWorldPose: false);
        Assert.Equal((450, 550), Span(Compose()));
    }

    [Fact]
    public void A_grown_object_is_painted_anew_when_it_rests()
    {
        var holder = With(new Label { Text = "x", Size = 20, Effect = TextEffect.None });
        Compose();
        var small = Widgets.Canvas.Vertices[2].V - Widgets.Canvas.Vertices[0].V;
        holder.Transform.LocalScale = new Vector3(3);
        // The difference in V is the height taken from the texture. Right after the scale changes
        // the old letter is still used, stretched; a larger one takes its place within the next
        // ten frames at rest.
        Assert.Equal(small, Compose().Vertices[2].V - Widgets.Canvas.Vertices[0].V, 0.0001f);
        for (var i = 0; i < 10; i++) Compose();
        Assert.True(Widgets.Canvas.Vertices[2].V - Widgets.Canvas.Vertices[0].V > small * 2);
    }
}
