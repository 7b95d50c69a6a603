namespace Vantor.Engine.Ui;

/// <summary>A picture as it was painted onto the sheet, at the size of so many pixels.</summary>
readonly record struct Stamp(Rect Source, int Width, int Height);
