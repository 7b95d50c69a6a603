using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A clock of minutes and seconds.</summary>
public class HUDTimer : Component
{
    int _timer;

    public required Label label;

    /// <summary>Seconds; below 1 it shows 0.</summary>
    public int timer
    {
        get => _timer;
        set
        {
            value = Math.Max(0, value);
            if (_timer == value) return;
            _timer = value;
            Invalidate();
        }
    }

    /// <summary>The clock does not run yet.</summary>
    public void ShowNothing() => (_timer, label.Text) = (-1, "---");

    public Color color { get => label.Color; set => label.Color = value; }

    public void Invalidate() => label.Text = Text(_timer);

    public static string Text(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";
}
