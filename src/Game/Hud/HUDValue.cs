using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A cell that shows anything as text.</summary>
public class HUDValue : Component
{
    object? _cachedValue;

    public required Label lable;

    /// <summary>A picture of the value, or a fill that grows with it.</summary>
    public Sprite? sprite;

    /// <summary>None leaves what stands there.</summary>
    public object? value
    {
        get => _cachedValue;
        set
        {
            if (Equals(value, _cachedValue)) return;
            _cachedValue = value;
            if (value is not null) lable.Text = value.ToString();
        }
    }
}
