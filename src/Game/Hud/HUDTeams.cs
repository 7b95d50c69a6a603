using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The scores of the teams.</summary>
public class HUDTeams : Component;
