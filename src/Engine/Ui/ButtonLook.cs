using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>How a button looks in one of its states. Without a sprite name the one it has stays.</summary>
public readonly record struct ButtonLook(Color Face, Color Text, string? Sprite = null, Vector2 Shift = default);
