namespace Vantor.Engine.Ui;

/// <summary>Arranges something for the size of the window: when enabled, and whenever that changes.</summary>
public abstract class FitsWindow : Component
{
    public abstract void Apply();

    protected override void OnEnable()
    {
        Screen.Resized += Apply;
        Apply();
    }

    protected override void OnDisable() => Screen.Resized -= Apply;
}
