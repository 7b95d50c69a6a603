namespace Vantor.Engine.Ui;

/// <summary>
/// The codes of labels: [RRGGBB] and [-] for a colour and its end; [b], [i], [u] and [s] with [/b], [/i], [/u] and [/s].
/// Every other bracket is text.
/// </summary>
public static class Markup
{
    /// <summary>The text without its codes: for whatever other players wrote.</summary>
    public static string Strip(string? text) => throw new NotImplementedException();
}
