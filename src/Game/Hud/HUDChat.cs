using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What players say in a battle.</summary>
public class HUDChat : Component
{
    /// <summary>Somebody is typing.</summary>
    public bool isChat;

    public void Add(string line) { }
}
