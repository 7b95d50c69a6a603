namespace Vantor.Engine.Ui;

/// <summary>How lines stand to each other and in the label's width; as the pivot says, unless told otherwise.</summary>
public enum TextAlignment { ByPivot, Left, Center, Right }
