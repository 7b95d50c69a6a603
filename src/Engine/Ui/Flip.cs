namespace Vantor.Engine.Ui;

[Flags]
public enum Flip { None = 0, Horizontal = 1, Vertical = 2 }
