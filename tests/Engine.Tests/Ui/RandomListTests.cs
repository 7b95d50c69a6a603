using System.Numerics;
using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

/// <summary>However somebody scrolls while rows come and go: in the end the list stands where it can be read, and its bar says where.</summary>
public class RandomListTests
{
    const int RowHeight = 20, Height = 100;

    readonly Random random = new(3);

    public RandomListTests() => SitDown();

    [Fact]
    public void A_list_at_rest_shows_as_much_as_it_can()
    {
        var list = Kit.List("list", 0, 0, 200, Height, RowHeight);
        Scenes.Add(list);
        var rows = list.Get<RowList>()!;
        var view = rows.View;
        var row = new Template(Kit.Box("row", 0, 0, 190, RowHeight));
        for (var round = 0; round < 400; round++)
        {
            for (var i = random.Next(6); i >= 0; i--) Do(rows, row);
            Input.Feed.Up(Key.Pointer0);
            for (var i = 0; i < 60; i++) Runtime.Frame(0.05f);

            var (content, seen, bar) = (view.ContentBounds, view.Panel.ClipArea, view.VerticalBar!);
            var count = Layout.ActiveChildren(rows.Rows).Count();
            if (count == 0) continue;
            var longer = content.Size.Y > seen.Height;
            Assert.True(content.Max.Y >= seen.Top - 0.5f, $"a gap above in round {round}: {content} {seen}");
            var isFilled = longer ? content.Min.Y <= seen.Y + 0.5f : content.Max.Y <= seen.Top + 0.5f;
            Assert.True(isFilled, $"a gap below in round {round}: {content} {seen}");
            var expected = longer ? (content.Max.Y - seen.Top) / (content.Size.Y - seen.Height) : 0;
            Assert.True(MathF.Abs(bar.Value - expected) < 0.01f, $"the bar says {bar.Value}, not {expected}, in round {round} with {count} rows");
            Assert.Equal(longer, bar.Foreground!.Visible);
        }
    }

    void Do(RowList rows, Template row)
    {
        var existing = Layout.ActiveChildren(rows.Rows).ToArray();
        switch (random.Next(8))
        {
            case 0:
                rows.Fill(row, Enumerable.Range(0, random.Next(20)), (_, _) => { });
                break;
            case 1 when existing.Length > 0:
                existing[random.Next(existing.Length)].Destroy();
                Runtime.Frame(0.02f);
                rows.Arrange();
                break;
            case 2:
                row.Spawn(parent: rows.Rows);
                rows.Arrange();
                break;
            case 3 or 4:
                Input.Feed.Point(UiSpace.ToPixel(new Vector2(random.Next(-90, 90), random.Next(-50, 50))));
                Input.Feed.Scroll(random.Next(-5, 6));
                break;
            case 5 or 6:
                Input.Feed.Point(UiSpace.ToPixel(new Vector2(random.Next(-90, 110), random.Next(-50, 50))));
                Runtime.Frame(0.02f);
                Input.Feed.Down(Key.Pointer0);
                for (var i = 0; i < 5; i++)
                {
                    Runtime.Frame(0.02f);
                    Input.Feed.Point(UiSpace.ToPixel(new Vector2(random.Next(-90, 110), random.Next(-80, 80))));
                }
                Runtime.Frame(0.02f);
                Input.Feed.Up(Key.Pointer0);
                break;
            case 7:
                rows.View.ResetPosition();
                break;
        }
        for (var i = random.Next(4); i >= 0; i--) Runtime.Frame(0.02f);
    }
}
