using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The top bar: shows one of the menu's tabs at a time and remembers the way back.</summary>
public class HeadPanel : Component
{
    public const int Home = -1;

    readonly Stack<int> history = [];
    int current = Home;

    /// <summary>The tabs, and by the same number the toggles that open them.</summary>
    public SceneObject[] tab = [];
    public Toggle[] btn = [];

    /// <summary>Shown while no tab is.</summary>
    public SceneObject? home;

    public SceneObject? currentTab => current == Home ? null : tab[current];

    protected override void OnCreate()
    {
        foreach (var toggle in btn) toggle.Changed.Add(this, nameof(onToggle));
    }

    void onToggle()
    {
        if (Toggle.Current is { Value: true } toggle) select(Array.IndexOf(btn, toggle), true);
    }

    /// <param name="index">A number without a tab means the home page.</param>
    /// <param name="push">The way back leads over the present tab.</param>
    public void select(int index, bool push)
    {
        if (index < 0 || index >= tab.Length) index = Home;
        if (push && current != Home && current != index && !history.Contains(current)) history.Push(current);
        current = index;
        foreach (var (number, one) in tab.Index()) one.ActiveSelf = number == index;
        home?.ActiveSelf = index == Home;
        foreach (var (number, toggle) in btn.Index()) toggle.Value = number == index;
    }

    /// <summary>Closes the present tab, or only that one if it is it, and goes back by one.</summary>
    public void CloseAndPop(SceneObject? only = null)
    {
        if (only is not null && history.Contains(Array.IndexOf(tab, only))) history.Clear();
        if (only is not null && only != currentTab) return;
        select(Previous(), push: false);
    }

    int Previous()
    {
        while (history.TryPop(out var before))
            if (before != current) return before;        // back to the same tab would look as if nothing happened
        return Home;
    }

    public void onQuit() => TeskUI.FindAndOpenDialog("dialog_exit");

    /// <summary>The first component of that kind in the tab of that name; none while another tab is shown.</summary>
    public T? FindTab<T>(string name) where T : class => currentTab is { } shown && shown.Name == name ? shown.GetBelow<T>() : null;
}
