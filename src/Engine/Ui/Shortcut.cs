namespace Vantor.Engine.Ui;

/// <summary>A key that clicks its object whenever a pointer could.</summary>
public sealed class Shortcut : Component
{
    public Key Key { get; init; } = Key.Return;

    protected override void OnUpdate()
    {
        if (Input.Typing || !Input.Pressed(Key) || !Widgets.Reaches(Object)) return;
        Input.Use(Key);                        // or it would also answer the question that this click asks
        Object.Send("OnClick");
    }
}
