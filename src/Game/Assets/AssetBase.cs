using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Holds what a bundle brought. Its object survives scene loads and restarts.</summary>
public abstract class AssetBase : Component
{
    /// <summary>What rooms make by name.</summary>
    public Template[] relayObjects = [];

    /// <summary>Where its assets come from: some are looked up by their path.</summary>
    public Bundle? Bundle;

    protected override void OnCreate() => Object.KeepAcrossLoads = true;
    protected override void OnStart() => Announce();

    /// <summary>Makes the templates known to rooms and to the application object; a restart makes a new one.</summary>
    public void Announce()
    {
        foreach (var template in relayObjects) Net.Announce(template);
        Zolt.OH?.relayObjects.AddRange(relayObjects);
    }
}
