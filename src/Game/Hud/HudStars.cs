using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A star for each point that can be taken, in the colour of the side that holds it.</summary>
public class HudStars : HUDStatus
{
    public required Template starTemplate;
    public required Grid grid;

    /// <summary>The colour of a point that is nobody's, and then those of the teams.</summary>
    public required Color[] colors;

    public Sprite[] stars = [];

    public void ShowStars(int nn)
    {
        Layout.RemoveAllChildren(grid.Object);
        stars = [.. Enumerable.Range(0, nn).Select(_ => starTemplate.Spawn(parent: grid.Object).Part<Sprite>())];
        grid.Reposition();
    }

    /// <param name="team">-1 for nobody.</param>
    public void ToggleStar(int index, int team) => stars[index].Color = colors[team + 1];
}
