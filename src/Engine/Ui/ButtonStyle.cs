namespace Vantor.Engine.Ui;

/// <summary>The four looks of a kind of button.</summary>
public sealed record ButtonStyle(ButtonLook Normal, ButtonLook Hover, ButtonLook Pressed, ButtonLook Disabled);
