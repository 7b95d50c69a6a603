namespace Vantor.Content;

/// <summary>A direction on the map, in the order in which shapes are turned.</summary>
public enum Heading { South, West, East, North }
