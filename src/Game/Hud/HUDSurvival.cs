using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The waves: who lives, how many monsters are left, and how the supply car fares.</summary>
public class HUDSurvival : HUDStatus
{
    /// <summary>Shown while the player waits to be helped up, when a wave ends, and when one begins.</summary>
    public required SceneObject deadTabSurvival, endWaveScreen, newWaveScreen;
    public required Label waveLabel;
}
