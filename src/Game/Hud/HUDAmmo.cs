using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What is left in the magazine and beside it.</summary>
public class HUDAmmo : Component;
