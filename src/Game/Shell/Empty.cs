using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The page that stands in place of the game when it cannot go on.</summary>
public class Empty : Component
{
    public Label? infoLabel;

    /// <summary>Hidden unless the program is out of date.</summary>
    public SceneObject? updateButton;

    protected override void OnStart() => infoLabel ??= Object.GetBelow<Label>();

    protected override void OnUpdate()
    {
        if (!Input.Typing && Input.Pressed(Key.Escape)) Runtime.Quit = true;
    }

    public void onUpdateClick() => Zolt.SN?.ShowAppHomepage();

    public void onQuitClick() => Runtime.Quit = true;
}
