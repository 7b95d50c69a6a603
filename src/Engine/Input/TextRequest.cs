namespace Vantor.Engine;

public enum TextRequestState { Open, Done, Cancelled, LostFocus }

/// <summary>A text that the player is asked for. The asker reads it each frame; the line on the screen writes it.</summary>
public sealed class TextRequest(string text)
{
    public string Text { get; set; } = text;
    public TextRequestState State { get; private set; }
    public bool Open => State == TextRequestState.Open;

    /// <summary>Closes the line; how it ended first stands.</summary>
    public void End(TextRequestState how)
    {
        if (Open) State = how;
    }
}
