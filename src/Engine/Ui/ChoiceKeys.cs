namespace Vantor.Engine.Ui;

/// <summary>The keys up and down lead from the lit toggle below its object to its neighbours.</summary>
public sealed class ChoiceKeys : Component
{
    protected override void OnUpdate()
    {
        var way = Input.Struck(Key.Down) ? 1 : Input.Struck(Key.Up) ? -1 : 0;
        if (way == 0 || Input.Typing) return;
        var toggles = Object.AllBelow<Toggle>().ToList();
        var next = toggles.FindIndex(toggle => toggle.Value) + way;
        if (next >= 0 && next < toggles.Count && Widgets.Reaches(toggles[next].Object)) toggles[next].Object.Send("OnClick");
    }
}
