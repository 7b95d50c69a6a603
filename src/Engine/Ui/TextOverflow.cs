namespace Vantor.Engine.Ui;

/// <summary>What becomes of a text that is too large: smaller letters, an end where the label ends, or a larger label.</summary>
public enum TextOverflow
{
    Shrink,
    Clamp,

    /// <summary>The label takes the size of its text.</summary>
    Grow,

    /// <summary>Keeps the width, breaks lines and takes the height they need.</summary>
    GrowDown,
}
