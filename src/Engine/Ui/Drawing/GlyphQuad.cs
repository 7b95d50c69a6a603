namespace Vantor.Engine.Ui;

/// <summary>A letter as two triangles: where it stands, and the part of the font's texture that it shows.</summary>
public readonly record struct GlyphQuad(Rect Place, Rect Source);
