using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Says how long it still is until a moment, every second.</summary>
public sealed class Countdown : Component
{
    int shown = -1;

    public required Label label;

    /// <summary>A text with places for days, hours, minutes and seconds.</summary>
    public string format = "ui_timerformatdays";

    /// <summary>By the server's clock, as seconds since 1970.</summary>
    public double end;

    /// <summary>0 once the moment has come.</summary>
    public int SecondsLeft => (int)Math.Max(0, Math.Ceiling(end - (Zolt.SS?.GetUTC() ?? ServerScript.UnixTime())));

    protected override void OnUpdate()
    {
        if (SecondsLeft != shown) Show();
    }

    [Hears(Messages.LanguageChanged)]
    void Show()
    {
        shown = SecondsLeft;
        var left = TimeSpan.FromSeconds(shown);
        label.Text = Localize.Format(format, left.Days, left.Hours, left.Minutes, left.Seconds);
    }
}
