namespace Vantor.Engine;

/// <summary>A field that starts empty in a copy: a physics body, an uploaded buffer, a running routine.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FreshAttribute : Attribute;
