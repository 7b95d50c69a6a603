using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// Hears an object's events in code: <c>Listener.On(row).Clicked += …</c>. A copy of the object starts without listeners.
/// </summary>
public sealed class Listener : Component
{
    public event Action<SceneObject, bool>? Hovered, Pressed, Selected, TooltipAsked;
    public event Action<SceneObject>? Clicked, DoubleClicked, DragStarted, DragEnded;
    public event Action<SceneObject, Vector2>? Dragged;
    public event Action<SceneObject, float>? Scrolled;
    public event Action<SceneObject, Key>? KeyPressed;

    /// <summary>The object's listener, added if it has none.</summary>
    public static Listener On(SceneObject sceneObject) => sceneObject.Get<Listener>() ?? sceneObject.Add(new Listener());

    void OnHover(bool over) => Hovered?.Invoke(Object, over);
    void OnPress(bool down) => Pressed?.Invoke(Object, down);
    void OnSelect(bool selected) => Selected?.Invoke(Object, selected);
    void OnTooltip(bool show) => TooltipAsked?.Invoke(Object, show);
    void OnClick() => Clicked?.Invoke(Object);
    void OnDoubleClick() => DoubleClicked?.Invoke(Object);
    void OnDragStart() => DragStarted?.Invoke(Object);
    void OnDragEnd() => DragEnded?.Invoke(Object);
    void OnDrag(Vector2 delta) => Dragged?.Invoke(Object, delta);
    void OnScroll(float delta) => Scrolled?.Invoke(Object, delta);
    void OnKey(Key key) => KeyPressed?.Invoke(Object, key);
}
