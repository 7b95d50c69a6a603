namespace Vantor.Engine.Ui;

/// <summary>The order in which a layout places its children.</summary>
public enum Sorting { Tree, Name, Horizontal, Vertical }
