using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Counts down to 0.</summary>
public class SecondsTimer : Component
{
    float secondgametime;

    public int timersecond;
    public required Label label;

    protected override void OnUpdate()
    {
        secondgametime += Time.Delta;
        if (secondgametime < 1 || timersecond < 1) return;
        secondgametime = 0;
        label.Text = $"{--timersecond}";
    }
}
