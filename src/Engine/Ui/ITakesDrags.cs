namespace Vantor.Engine.Ui;

/// <summary>A component that uses drags itself: a scroll view around its object leaves them to it.</summary>
public interface ITakesDrags;
