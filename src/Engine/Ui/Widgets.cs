namespace Vantor.Engine.Ui;

/// <summary>Drives the widgets of all screens.</summary>
static class Widgets
{
    public static void TellEvents() { }
    public static void Reset() { }
}
