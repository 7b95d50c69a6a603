using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A way to play, as a tile.</summary>
public class OnlineModePlay : Component
{
    public GameType mode;
    public required Label maps;
}
