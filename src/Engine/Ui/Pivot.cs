namespace Vantor.Engine.Ui;

/// <summary>Nine points of a rectangle.</summary>
public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }
