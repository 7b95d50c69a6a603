namespace Vantor.Engine.Ui;

/// <summary>A bar that the player sets by click, drag, wheel or arrow keys.</summary>
public class Slider : ProgressBar;
