namespace Vantor.Game;

/// <summary>An area of the screen that only tells whether it is held.</summary>
public class TouchZone : TouchableControl;
