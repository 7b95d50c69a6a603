namespace Vantor.Engine.Ui;

/// <summary>The shapes that the theme's widgets are made of. They are white and take the widget's colour.</summary>
static class StandardSprites
{
    static readonly Color shade = new(0.52f, 0.52f, 0.56f);

    public static void AddTo(Atlas atlas)
    {
        const float side = 40, corner = 8, edge = 3;
        atlas.Add("white", new Drawing(8, 8).Fill(Outline.Box(0, 0, 8, 8, 0), Color.White), new Border(2));
        atlas.Add("flat", new Drawing(side, side).Fill(Outline.Box(0, 0, side, side, corner), Color.White), new Border(12));
        atlas.Add("box", new Drawing(side, side)
            .Fill(Outline.Box(0, 0, side, side - edge, corner), shade)
            .Fill(Outline.Box(0, edge, side, side - edge, corner), Color.White), new Border(12, 14, 12, 12));
        atlas.Add("box-down", new Drawing(side, side)
            .Fill(Outline.Box(0, 0, side, side - edge, corner), shade)
            .Fill(Outline.Box(0, 1, side, side - edge, corner), Color.White), new Border(12, 14, 12, 12));
        var frame = Outline.Box(0, 0, side, side, corner).AddBox(2, 2, side - 4, side - 4, corner - 2, hole: true);
        atlas.Add("frame", new Drawing(side, side).Fill(frame, Color.White), new Border(12));
        atlas.Add("pill", new Drawing(32, 32).Fill(Outline.Circle(16, 16, 16), Color.White), new Border(15.5f));
        atlas.Add("soft", new Drawing(64, 64).Fill(Outline.Box(14, 14, 36, 36, 10), Color.White, 12), new Border(30));
        atlas.Add("mark", new Drawing(8, 32).Fill(Outline.Box(0, 0, 8, 32, 3), Color.White), new Border(3, 6, 4, 6));

        Add("circle", Outline.Circle(16, 16, 15.5f));
        atlas.Add("knob", new Drawing(32, 32).Fill(Outline.Circle(16, 14, 14), shade).Fill(Outline.Circle(16, 17, 14), Color.White));
        Add("ring", Outline.Box(0.5f, 0.5f, 31, 31, 16).AddBox(4, 4, 24, 24, 12, hole: true));
        Add("check", Outline.Polygon(5, 16, 9, 20, 14, 15, 24, 25, 28, 21, 14, 7));
        Add("cross", Outline.Polygon(7, 11, 12, 16, 7, 21, 11, 25, 16, 20, 21, 25, 25, 21, 20, 16, 25, 11, 21, 7, 16, 12, 11, 7));
        Add("lock", Outline.Box(10, 8, 12, 20, 6).AddBox(13, 18, 6, 7, 3, hole: true).AddBox(7, 4, 18, 14, 2));
        Add("plus", Outline.Polygon(13, 6, 19, 6, 19, 13, 26, 13, 26, 19, 19, 19, 19, 26, 13, 26, 13, 19, 6, 19, 6, 13, 13, 13));
        Add("minus", Outline.Box(6, 13, 20, 6, 1));
        Add("left", Outline.Polygon(9, 16, 19, 26, 23, 22, 17, 16, 23, 10, 19, 6));
        Add("right", Outline.Polygon(23, 16, 13, 26, 9, 22, 15, 16, 9, 10, 13, 6));
        Add("up", Outline.Polygon(16, 23, 26, 13, 22, 9, 16, 15, 10, 9, 6, 13));
        Add("down", Outline.Polygon(16, 9, 26, 19, 22, 23, 16, 17, 10, 23, 6, 19));

        void Add(string name, Outline shape) => atlas.Add(name, new Drawing(32, 32).Fill(shape, Color.White));
    }
}
