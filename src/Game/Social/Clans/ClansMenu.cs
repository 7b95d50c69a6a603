using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A page of several parts, of which a row of toggles shows one.</summary>
public abstract class ClansMenu : Component
{
    /// <summary>The toggles, and by the same number the part that each shows.</summary>
    public Toggle[] filters = [];
    public SceneObject[] tabs = [];

    protected override void OnCreate()
    {
        foreach (var filter in filters) filter.Changed.Add(this, nameof(onFilter));
    }

    public void onFilter()
    {
        if (Toggle.Current is not { Value: true } lit) return;
        var shown = Array.IndexOf(filters, lit);
        foreach (var (number, tab) in tabs.Index()) tab.ActiveSelf = number == shown;
    }
}
