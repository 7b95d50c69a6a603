namespace Vantor.Engine;

public enum TextRequestState { Open, Done, Cancelled, LostFocus }

/// <summary>A text that the player is asked for; read it each frame.</summary>
public sealed class TextRequest(string text)
{
    public string Text { get; internal set; } = text;
    public TextRequestState State { get; internal set; }
    public bool Open => State == TextRequestState.Open;
}
