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
        const int inputWidth = 950;
        var prompt = Kit.Text("prompt", ">", 0, 0, color: Theme.Accent, pivot: Pivot.Left);
        var input = Kit.Input("input", "", 18 + inputWidth / 2, 0, inputWidth, 40);
        var foot = Kit.Cover("foot", Theme.Panel.WithAlpha(1), Pivot.Bottom, height);
        foot.Add(new HitBox());
        var line = new SceneObject("line")
        {
            Parts = { new Panel { Depth = aboveAll }, foot, Kit.At("entry", Pivot.BottomLeft, 12, height / 2, prompt, input) },
        };
        return new SceneObject("console") { Parts = { new GUIConsole { line = input.Get<TextInput>(), lineRoot = line }, line } };
    }
}
