using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Turns the pages of a list by itself and shows a dot for each.</summary>
public class UIRotator : Component
{
    Sprite[] _sdots = [];
    float _nextDrag;

    public required PagePanel page;

    /// <summary>Seconds.</summary>
    public float delay = 4;

    public required Grid dots;

    protected override void OnCreate() => _sdots = [.. dots.Object.AllBelow<Sprite>(inactiveToo: true)];
    protected override void OnEnable() => _nextDrag = Time.Now + delay;
    protected override void OnStart() => UpdateButtons();

    protected override void OnUpdate()
    {
        if (Time.Now <= _nextDrag) return;
        _nextDrag = Time.Now + delay;
        if (page.numPages <= 1) return;
        if (page.page < page.numPages - 1) page.onRight();
        else page.Rewind();
    }

    /// <summary>The player has turned a page himself: waits twice as long.</summary>
    public void Stop()
    {
        _nextDrag = Time.Now + 2 * delay;
        page.Focus();
    }

    public void UpdateButtons()
    {
        foreach (var (number, dot) in _sdots.Index())
        {
            dot.Color = number == page.page ? Theme.Current.Accent : Color.White;
            dot.Object.ActiveSelf = page.numPages > 1 && number < page.numPages;
        }
        dots.Reposition();
    }
}
