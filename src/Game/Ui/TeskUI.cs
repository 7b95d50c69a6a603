using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The root of a scene's screens, and the way to them: by the names of their objects.</summary>
public class TeskUI : Component
{
    static string? _state;
    static SceneObject? _currentMenu;

    public static TeskUI? instance { get; private set; }

    public UIHUD? hud;
    public TeskMenuBase? menu;
    public LoadingMenu? loading;

    protected override void OnCreate()
    {
        instance = this;
        if (_currentMenu.IsAlive) Zolt.OH?.isMenu = false;
        _currentMenu = null;
        loading ??= Zolt.Load<Template>("Loading")?.Spawn(parent: Object).Get<LoadingMenu>();
        Scenes.Loaded += ShowLoading;
    }

    protected override void OnDestroy()
    {
        Scenes.Loaded -= ShowLoading;
        if (instance == this) instance = null;
    }

    // ---- space ----

    public static int activeWidth => UiSpace.Width;
    public static int activeHeight => UiSpace.Height;

    /// <summary>From a pixel to the place on a screen, from its centre with y upward.</summary>
    public static Vector3 ScreenPoint(Vector3 pixel) =>
        new((pixel.X - Screen.Width / 2) / Screen.Width * activeWidth, (pixel.Y - Screen.Height / 2) / Screen.Height * activeHeight, pixel.Z);

    public static Vector3 FromScreenPoint(Vector3 pixel) => ScreenPoint(pixel) * new Vector3(1, -1, 1);
    public static Vector2 FromScreenSize(Vector2 pixels) =>
        pixels / new Vector2(Screen.Width, Screen.Height) * new Vector2(activeWidth, activeHeight);

    // ---- screens by name ----

    /// <summary>The first component of that kind on or below the object of that name; none while that is closed.</summary>
    public static T? Find<T>(string name) where T : class => instance?.Object.Find(name) is { Active: true } found ? found.GetBelow<T>() : null;

    /// <summary>A dialog, open or closed.</summary>
    /// <exception cref="KeyNotFoundException">No dialog has that name.</exception>
    public static T FindDialog<T>(string name) where T : class =>
        (Dialog(name) ?? throw Missing(name)).Object.Get<T>() ?? throw new KeyNotFoundException($"The screen '{name}' has no {typeof(T).Name}.");

    /// <summary>None, with a line in the log, where no dialog has that name.</summary>
    public static T? FindAndOpenDialog<T>(string name) where T : class
    {
        FindAndOpenDialog(name);
        return Dialog(name)?.Object.Get<T>();
    }

    public static void FindAndOpenDialog(string name)
    {
        if (Dialog(name) is { } dialog) dialog.Object.ActiveSelf = true;
        else Log.Error(Missing(name).Message);
    }

    public static bool HasDialog(string name) => Dialog(name) is not null;

    /// <summary>A full-screen menu, open or closed.</summary>
    public static T FindAndOpenMenu<T>(string name) where T : Component
    {
        var menu = instance?.Object.Find(name)?.GetBelow<T>(inactiveToo: true) ?? throw Missing(name);
        menu.Object.ActiveSelf = true;
        return menu;
    }

    static ModalChild? Dialog(string name) => DialogBelow(instance, name) ?? DialogBelow(TeskMenu.instance, name);
    static ModalChild? DialogBelow(Component? root, string name) => root?.Object.Find(name)?.GetBelow<ModalChild>(inactiveToo: true);

    static KeyNotFoundException Missing(string name) => new($"There is no screen '{name}'.");

    /// <summary>Asks or tells something; the handler reads <see cref="Game.MessageBox.modalResult"/>.</summary>
    public static void MessageBox(string text, Action? callback = null) => FindAndOpenDialog<MessageBox>("dialog_message")?.Show(text, callback);

    public static void CloseAllDialogs() => ModalPanel.close();

    // ---- one full-screen menu at a time ----

    public static SceneObject? currentMenu
    {
        get => _currentMenu;
        set
        {
            if (value is null || Zolt.OH is not { } application) return;
            application.isMenu = true;
            if (value == _currentMenu) return;
            var previous = _currentMenu;
            _currentMenu = value;
            if (previous.IsAlive) previous.ActiveSelf = false;
            value.ActiveSelf = true;
        }
    }

    public static void CloseMenu(SceneObject menu)
    {
        if (_currentMenu == menu) _currentMenu = null;
        Zolt.OH?.isMenu = _currentMenu is not null;
    }

    // ---- the loading screen ----

    /// <summary>The loading text shown now.</summary>
    public static string LoadingState => _state ?? Localize.ui_loading;

    /// <summary>The loading screen goes on in the next scene until its end is told.</summary>
    void ShowLoading(string scene) => loading?.Object.ActiveSelf = Zolt.OH is { isLoading: true };

    /// <param name="text">"!" keeps the present one; none shows the usual one.</param>
    public static void BeginLoading(string? text)
    {
        if (instance?.loading is not { } screen) return;
        screen.Object.ActiveSelf = true;
        if (text != "!") _state = text ?? Localize.ui_loading;
        screen.loadingLabel.Object.Get<TeskLocalize>()?.Enabled = false;
        screen.loadingLabel.Text = _state ?? "";
    }

    public static void EndLoading() => instance?.loading?.Object.ActiveSelf = false;
}
