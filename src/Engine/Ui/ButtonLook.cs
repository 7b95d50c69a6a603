using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// How a button looks in one of its states. What is not given stays as it is: the colours of its face and its caption, and its
/// sprite.
/// </summary>
public readonly record struct ButtonLook(Color Face = default, Color Text = default, string? Sprite = null, Vector2 Shift = default);
