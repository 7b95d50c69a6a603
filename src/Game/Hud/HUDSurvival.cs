using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The waves: who lives, how many monsters are left, and how the supply car fares.</summary>
public class HUDSurvival : HUDStatus
{
    /// <summary>Shown when a wave ends, and when one begins.</summary>
    public required SceneObject endWaveScreen, newWaveScreen;

    /// <summary>The second one is shown while the player waits to be helped up.</summary>
    public required Label waveLabel, deadTabSurvival;
}
