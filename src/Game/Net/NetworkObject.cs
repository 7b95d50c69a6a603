namespace Vantor.Game;

/// <summary>The battle's call hub: carries what belongs to the battle as a whole, and not to one object of it, to the other clients.</summary>
public sealed partial class NetworkObject
{
}
