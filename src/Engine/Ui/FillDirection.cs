namespace Vantor.Engine.Ui;

/// <summary>The side or angle from which a sprite fills.</summary>
public enum FillDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom, Clockwise, CounterClockwise }
