using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A bar, with its number beside it where there is room for one.</summary>
public class HUDBar : Component
{
    float _value = -1, _maxvalue = 100;

    public required ProgressBar bar;
    public Label? label;

    /// <summary>The text with the number, which stands in it as {0}; empty shows the number alone.</summary>
    public string format = "";

    /// <summary>Counts down instead of up.</summary>
    public bool showOneMinus;

    public float value
    {
        get => _value;
        set
        {
            if (_value == value) return;
            _value = value;
            Redraw();
        }
    }

    public float maxvalue
    {
        get => _maxvalue;
        set
        {
            if (_maxvalue == value) return;
            _maxvalue = value;
            Redraw();
        }
    }

    void Redraw()
    {
        bar.Value = _value / _maxvalue;
        if (label is null) return;
        var number = showOneMinus ? _maxvalue - _value : _value;
        label.Text = format.Length == 0 ? $"{number}" : string.Format(format, number);
    }
}
