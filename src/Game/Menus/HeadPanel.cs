using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The top bar: shows the home page or one of the menu's tabs, and remembers the way back.</summary>
public class HeadPanel : Component
{
    public const int Home = -1;

    readonly Stack<int> history = [];
    int current = Home;
    bool initialized;

    /// <summary>The toggles in the bar, and by the same number what they open. All other pages beside the home page follow.</summary>
    public Toggle[] btn = [];
    public SceneObject[] tab = [];

    /// <summary>Shown while no tab is; its own toggle is lit then.</summary>
    public SceneObject? home;
    public Toggle? homeTab;

    /// <summary>Lit on every page about clans; which of them it opens depends on the player.</summary>
    public Toggle? clanTab;
    public SceneObject[] clanPages = [];

    /// <summary>Seen on the home page, and on the tabs.</summary>
    public SceneObject? BurgerButton, close;

    public SceneObject? currentTab => current == Home ? null : tab[current];

    protected override void OnCreate() => Init();

    /// <summary>Takes every page that stands beside the home page as a tab.</summary>
    public void Init()
    {
        if (initialized) return;
        initialized = true;
        foreach (var toggle in btn) toggle.Changed.Add(this, nameof(onMenu));
        homeTab?.Object.Get<Button>()?.Clicked.Add(this, nameof(OnHomeClick));
        clanTab?.Object.Get<Button>()?.Clicked.Add(this, nameof(OnClanClick));
        if (home?.Parent is { } pages) tab = [.. tab, .. pages.Children.Where(page => page != home && !tab.Contains(page))];
        ShowWhereWeAre();
    }

    void onMenu()
    {
        if (Toggle.Current is { Value: true } toggle) select(Array.IndexOf(btn, toggle), true);
    }

    /// <param name="index">A number without a tab means the home page.</param>
    /// <param name="push">The way back leads over the present tab.</param>
    public void select(int index, bool push)
    {
        if (index < 0 || index >= tab.Length) index = Home;
        if (push && current != Home && current != index) Remember(current);
        current = index;
        foreach (var (number, page) in tab.Index())
            if (number != index) page.ActiveSelf = false;
        home?.ActiveSelf = index == Home;
        currentTab?.ActiveSelf = true;
        ShowWhereWeAre();
    }

    /// <summary>The way back leads over this tab next, and over each tab only once.</summary>
    void Remember(int left)
    {
        if (history.Contains(left))
            while (history.Peek() != left) history.Pop();
        else history.Push(left);
    }

    void ShowWhereWeAre()
    {
        foreach (var (number, toggle) in btn.Index()) toggle.Value = number == current;
        homeTab?.Value = current == Home;
        clanTab?.Value = currentTab is { } page && clanPages.Contains(page);
        BurgerButton?.ActiveSelf = current == Home;
        close?.ActiveSelf = current != Home;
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

    public void CloseAll() => CloseAndPop();

    public void OnHomeClick()
    {
        history.Clear();
        select(Home, push: false);
    }

    public void OnClanClick() => MainMenu.OpenClanMenu();

    public void onBurgerClick() => TeskMenu.instance?.Object.Find(BurgerPopup.ObjectName)?.Get<BurgerPopup>()?.Toggle();

    /// <summary>The first component of that kind in the tab of that name, open or closed.</summary>
    public T? FindTab<T>(string name) where T : class => Array.Find(tab, page => page.Name == name)?.GetBelow<T>(inactiveToo: true);
}
