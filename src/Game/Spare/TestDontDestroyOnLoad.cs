using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Its object survives scene loads as soon as it exists.</summary>
public class TestDontDestroyOnLoad : Component
{
    protected override void OnCreate() => Object.KeepAcrossLoads = true;
}
