namespace Vantor.Engine.Ui;

/// <summary>Drives the widgets of all screens.</summary>
static class Widgets
{
    public static SceneObject? Selected { get; private set; }

    public static void Select(SceneObject? sceneObject) => throw new NotImplementedException();
    public static void OrderChanged() { }
    public static void TellEvents() { }
    public static void Draw() { }
    public static void Reset() => Touch.Reset();
}
