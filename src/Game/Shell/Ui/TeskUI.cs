using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The root of a scene's screens, and the way to them.</summary>
public class TeskUI : Component
{
    static string? _state;

    public static TeskUI? instance { get; private set; }

    public LoadingMenu? loading;

    /// <summary>The loading text shown now.</summary>
    public static string LoadingState => _state ?? Localize.ui_loading;

    protected override void OnCreate()
    {
        instance = this;
        loading ??= Zolt.Load<Template>("Loading")?.Spawn(parent: Object).Get<LoadingMenu>();
        Scenes.Loaded += ShowLoading;
    }

    protected override void OnDestroy()
    {
        Scenes.Loaded -= ShowLoading;
        if (instance == this) instance = null;
    }

    /// <summary>The loading screen goes on in the next scene until its end is told.</summary>
    void ShowLoading(string scene) => loading?.Object.ActiveSelf = Zolt.OH is { isLoading: true };

    /// <param name="text">"!" keeps the present one; none shows the usual one.</param>
    public static void BeginLoading(string? text)
    {
        if (instance?.loading is not { } screen) return;
        screen.Object.ActiveSelf = true;
        if (text != "!") _state = text ?? Localize.ui_loading;
        screen.loadingLabel.Text = LoadingState;
    }

    public static void EndLoading() => instance?.loading?.Object.ActiveSelf = false;

    /// <summary>The first active component of that kind on or below the object of that name.</summary>
    public static T? Find<T>(string name) where T : class => instance?.Object.Find(name)?.GetBelow<T>();
}
