using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The screens of the main menu, and the tabs of its top bar.</summary>
public class TeskMenu : TeskMenuBase
{
    static TeskMenu? _instance;

    public required HeadPanel head;

    /// <summary>Turns over a picture that is still loading.</summary>
    public Template? loadingPrefab;

    public static TeskMenu? instance => _instance.IsAlive ? _instance : _instance = Scenes.First<TeskMenu>();

    protected override void OnCreate() => _instance = this;

    /// <exception cref="KeyNotFoundException">The menu has no such child.</exception>
    public static T Find<T>(string name) where T : class =>
        instance?.Object.Child(name)?.Get<T>() ?? throw new KeyNotFoundException($"The menu has no '{name}' with {typeof(T).Name}.");

    /// <summary>Selects the tab of that name; none if there is no such tab.</summary>
    public static SceneObject? OpenTab(string name)
    {
        if (instance?.head is not { } head) return null;
        var index = Array.FindIndex(head.tab, tab => tab.Name == name);
        if (index < 0) return null;
        if (index < head.btn.Length) head.btn[index].Value = true;
        else head.select(index, true);
        return head.tab[index];
    }

    public static T? OpenTab<T>(string name) where T : class => OpenTab(name)?.GetBelow<T>();

    public static void CloseTab(string name)
    {
        if (instance?.head is { } head && Array.Find(head.tab, tab => tab.Name == name) is { } tab) head.CloseAndPop(tab);
    }

    /// <summary>Back to the home page.</summary>
    public static void CloseTab() => instance?.head.select(HeadPanel.Home, true);
}
