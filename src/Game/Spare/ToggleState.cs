using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Shows one of several objects.</summary>
public class ToggleState : Component
{
    int _state;

    public SceneObject[] objects = [];

    /// <summary>Numbers without an object change nothing.</summary>
    public int state
    {
        get => _state;
        set
        {
            if (value < 0 || value >= objects.Length) return;
            _state = value;
            invalidate();
        }
    }

    public SceneObject current => objects[_state];

    protected override void OnStart() => invalidate();

    void invalidate()
    {
        foreach (var (number, one) in objects.Index()) one.ActiveSelf = number == _state;
    }
}
