using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A side's name and score over its players.</summary>
public class TabHead : Component
{
    public required Sprite bg;
    public required Label title, info;
}
