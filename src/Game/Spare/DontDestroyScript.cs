using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Its object survives later scene loads from its start on.</summary>
public class DontDestroyScript : Component
{
    protected override void OnStart() => Object.KeepAcrossLoads = true;
}
