namespace Vantor.Engine.Ui;

/// <summary>Rows fill from the left and then downward, columns from the top and then to the right.</summary>
public enum Arrangement { Rows, Columns }
