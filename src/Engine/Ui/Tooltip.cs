namespace Vantor.Engine.Ui;

/// <summary>The small text beside the pointer.</summary>
public static class Tooltip
{
    public static string Text { get; private set; } = "";

    /// <summary>Stays until it is hidden or another one is shown.</summary>
    public static void Show(string? text) => Text = text ?? "";

    public static void Hide() => Text = "";
}
