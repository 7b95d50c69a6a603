namespace Vantor.Engine.Ui;

/// <summary>The arrow keys and Tab lead from the selected object to its neighbours; Return clicks it.</summary>
public sealed class KeyNavigation : Component
{
    public SceneObject? Up { get; set; }
    public SceneObject? Down { get; set; }
    public SceneObject? Left { get; set; }
    public SceneObject? Right { get; set; }
    public SceneObject? Next { get; set; }

    void OnKey(Key key)
    {
        if (!Enabled) return;
        if (key == Key.Return && Object.Get<TextInput>() is null && Button.HearsClicks(Object)) Object.Send("OnClick");
        var neighbour = key switch { Key.Up => Up, Key.Down => Down, Key.Left => Left, Key.Right => Right, Key.Tab => Next, _ => null };
        if (neighbour is { IsAlive: true, Active: true }) Touch.Selected = neighbour;
    }
}
