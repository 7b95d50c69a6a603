using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>How far the task of this battle has come.</summary>
public class HUDTasks : Component
{
    public required Grid grid;
    public required HUDTimer timer;
    public required HUDValue counter;
}
