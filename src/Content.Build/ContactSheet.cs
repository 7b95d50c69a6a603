using Vantor.Engine;

namespace Vantor.Content.Build;

/// <summary>Puts all pictures on one page, to look at them beside each other.</summary>
static class ContactSheet
{
    const int Width = 1280, Gap = 8;

    public static Texture Draw(IEnumerable<(string Path, byte[] Bytes)> files)
    {
        var pictures = files.Where(file => file.Path.EndsWith(".png")).Select(file => Texture.FromPng(file.Bytes)).OfType<Texture>();
        var places = new List<(Texture Picture, int X, int Y)>();
        int x = Gap, y = Gap, row = 0;
        foreach (var picture in pictures.OrderBy(picture => picture.Height))
        {
            if (x + picture.Width + Gap > Width) (x, y, row) = (Gap, y + row + Gap, 0);
            places.Add((picture, x, y));
            x += picture.Width + Gap;
            row = Math.Max(row, picture.Height);
        }
        var height = y + row + Gap;
        var page = new Color32[Width * height];
        Array.Fill(page, new Color32(96, 122, 150));
        foreach (var (picture, left, top) in places)
            for (var v = 0; v < picture.Height; v++)
                for (var u = 0; u < picture.Width; u++)
                {
                    Color pixel = picture.Pixels[v * picture.Width + u];
                    ref var below = ref page[(height - top - picture.Height + v) * Width + left + u];
                    below = Color.Lerp(below, pixel.WithAlpha(1), pixel.A);
                }
        return new Texture(Width, height, page);
    }
}
