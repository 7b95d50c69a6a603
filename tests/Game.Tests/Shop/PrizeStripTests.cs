using Vantor.Engine;

namespace Vantor.Game.Tests;

public sealed class PrizeStripTests : ScreenTests
{
    const float Cell = 108, Seen = 632;

    readonly SceneObject spinner = new("spin");

    PrizeStrip Show(int cells)
    {
        for (var cell = 0; cell < cells; cell++) spinner.Add(new SceneObject($"{cell}"));
        var strip = new PrizeStrip { cellWidth = Cell, width = Seen, spinner = spinner };
        Scenes.Add(new SceneObject("strip") { Parts = { strip, spinner } });
        strip.Reset();
        return strip;
    }

    /// <summary>However many things, however slow the machine, and whenever the answer comes.</summary>
    [Theory]
    [InlineData(12, 20, 0.1f)]
    [InlineData(12, 144, 0.1f)]
    [InlineData(12, 20, 1.3f)]
    [InlineData(30, 20, 0.1f)]
    [InlineData(30, 144, 0.7f)]
    public void The_strip_stops_soon_with_the_prize_in_its_middle_and_cells_go_round_unseen(int cells, int framesPerSecond, float answerAfter)
    {
        var strip = Show(cells);
        strip.Begin();
        var prize = spinner.Children[7];
        var places = spinner.Children.Select(cell => cell.Transform.LocalPosition.X).ToArray();
        float time = 0, frame = 1f / framesPerSecond;
        for (; strip.IsTurning && time < 20; time += frame)
        {
            if (time <= answerAfter && time + frame > answerAfter) strip.StopAt(7, cells);
            Runtime.Frame(frame);
            foreach (var (number, cell) in spinner.Children.Index())
            {
                var x = cell.Transform.LocalPosition.X;
                var isSeen = MathF.Abs(places[number]) < (Seen + Cell) / 2 && MathF.Abs(x) < (Seen + Cell) / 2;
                if (isSeen) Assert.True(x <= places[number] + 0.1f, "a cell jumped before the player's eyes");
                places[number] = x;
            }
        }
        Assert.InRange(time - answerAfter, 1, cells > 12 ? 7 : 4.2);
        Assert.Equal(0, prize.Transform.LocalPosition.X, 0.5f);
    }

    [Fact]
    public void The_strip_of_the_next_case_is_whole_too()
    {
        const int cells = 12;
        var strip = Show(cells);
        ZGUITools.removeAllChildren(spinner, destroy: true);
        for (var cell = 0; cell < cells; cell++) spinner.Add(new SceneObject($"{cell}"));
        strip.Reset();
        Runtime.Frame(0.02f);
        Assert.Equal(7, spinner.Children.Count(static cell => MathF.Abs(cell.Transform.LocalPosition.X) < (Seen + Cell) / 2));
    }
}
