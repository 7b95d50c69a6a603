namespace Vantor.Engine.Ui;

/// <summary>A soft shadow for texts on a panel, a dark outline for those that lie on the world.</summary>
public enum TextEffect { None, Shadow, Outline }
