using System.Numerics;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Keeps a lit toggle large.</summary>
public class UIToggleScale : ScaledControl
{
    bool misSet;

    protected override void OnCreate() => Object.Get<Toggle>()?.Changed.Add(this, nameof(onToggle));

    protected override void OnHover(bool isOver)
    {
        if (Enabled) Grow(isOver || Object.Get<Toggle>() is { Value: true } ? hover : Vector3.One);
    }

    void onToggle()
    {
        if (Toggle.Current is not { } toggle || toggle.Value == misSet) return;
        misSet = toggle.Value;
        if (Enabled) Grow(misSet ? hover : Vector3.One);
    }
}
