using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The client of the game server and of the asset server.</summary>
public partial class ServerScript : Component;
