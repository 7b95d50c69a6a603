using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The console, with its line for commands below its window, along the foot of the screen.</summary>
static class CommandLine
{
    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        const int height = 60, aboveAll = 90_000;
        var input = Kit.Input("input", "", 0, height / 2, 930, 40);
        var foot = Kit.Cover("foot", Theme.Panel.WithAlpha(0.92f), Pivot.Bottom, height);
        foot.Add(new HitBox());
        foot.Parts.Add([Kit.Text("prompt", ">", -486, height / 2, color: Theme.Accent, pivot: Pivot.Left), input]);
        var line = new SceneObject("line") { Parts = { new Panel { Depth = aboveAll }, foot } };
        return new SceneObject("console") { Parts = { new GUIConsole { line = input.Get<TextInput>(), lineRoot = line }, line } };
    }
}
