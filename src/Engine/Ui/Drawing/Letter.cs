namespace Vantor.Engine.Ui;

/// <summary>A picture on a sheet, with its distance in pixels from where the pen stands on the baseline.</summary>
readonly record struct Letter(Rect Source, int Left, int Bottom, int Width, int Height);
