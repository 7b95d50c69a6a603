using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Gives a toggle's caption a colour for each state.</summary>
public class UIToggleTextColor : Component
{
    public required Label target;
    public Color idle = Color.White, pressed = Color.White;

    protected override void OnCreate() => Object.Get<Toggle>()?.Changed.Add(this, nameof(onToggle));

    void onToggle() => target.Color = Toggle.Current is { Value: true } ? pressed : idle;
}
