namespace Vantor.Engine.Ui;

/// <summary>Clicks its object when a key is pressed, if the pointer could click it too.</summary>
public sealed class Shortcut : Component
{
    float quietUntil;

    public Key Key { get; init; } = Key.Return;

    /// <summary>Seconds for which the key is ignored after a dialog has covered the object: the player may have pressed it once too often to close that.</summary>
    public float Quiet { get; init; }

    protected override void OnEnable() => quietUntil = Time.Now + Quiet;

    protected override void OnUpdate()
    {
        if (Quiet > 0 && !Widgets.Reaches(Object)) quietUntil = Time.Now + Quiet;
        if (Time.Now < quietUntil || Input.Typing || !Input.Pressed(Key) || !Widgets.Reaches(Object)) return;
        Input.Use(Key);                        // or it would also answer the question that this click asks
        Object.Send("OnClick");
    }
}
