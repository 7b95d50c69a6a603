using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>One line in the middle of the screen.</summary>
public class SystemMessages : Component
{
    const float FadesBeforeEnd = 1, FadeTime = 1 / 6f;
    const int Margin = 16;

    readonly Stack<EntryDelay> _list = [];
    float _nextPop;

    public required Panel panel;
    public required Label label;

    /// <summary>Lies behind the words and is as wide as they are: red words can't be read on brick.</summary>
    public required Sprite plate;

    /// <summary>Sounds with each line that says something new.</summary>
    public required SoundSource beep;

    public readonly record struct EntryDelay(float time, string text, Color color);

    /// <summary>Shows a line at once, in place of the present one and of all that wait.</summary>
    public void ShowMessage(string text, Color color, float seconds)
    {
        _list.Clear();
        PushMessage(text, color, seconds);
        _nextPop = 0;
    }

    /// <summary>Shows a line after the present one.</summary>
    public void PushMessage(string text, Color color, float seconds) => _list.Push(new EntryDelay(seconds, text, color));

    protected override void OnCreate() => panel.Alpha = 0;

    protected override void OnUpdate()
    {
        if (Time.Now < _nextPop) panel.Alpha = Math.Clamp(1 - (FadesBeforeEnd - (_nextPop - Time.Now)) / FadeTime, 0, 1);
        else if (_list.TryPop(out var next)) Show(next);
        else panel.Alpha = 0;
    }

    void Show(EntryDelay next)
    {
        if (IsNews(next.text)) beep.Play();
        (label.Text, label.Color) = (next.text, next.color);
        var words = label.PrintedSize;
        (plate.Width, plate.Height) = next.text == "" ? (0, 0) : ((int)words.X + 2 * Margin, (int)words.Y + Margin);
        panel.Alpha = 1;
        _nextPop = Time.Now + next.time;
    }

    /// <summary>False for a line that only counts on while it is still being read.</summary>
    bool IsNews(string text)
    {
        if (text == "" || panel.Alpha > 0 && text == label.Text) return false;
        return panel.Alpha == 0 || !Wording(text).SequenceEqual(Wording(label.Text));
    }

    static IEnumerable<char> Wording(string line) => line.Where(static sign => !char.IsDigit(sign));
}
