using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>What the tutorial says, and the keys that it asks for: the picture stays dark until they are pressed.</summary>
public sealed class UITutorial : Component
{
    int _nnevent;

    /// <summary>Covers the picture behind the words.</summary>
    public required Sprite black;

    public required Label label;

    /// <summary>The words lie on it.</summary>
    public required SceneObject box;

    /// <summary>Shows what is to be pressed: the keys that walk, and later the mouse.</summary>
    public required SceneObject hand, keys, mouse;

    protected override void OnStart() => Say("ui_tutorial1");

    /// <param name="locale">The text's key; none for silence.</param>
    public void Say(string locale)
    {
        label.Text = locale.Length > 0 ? Localize.T(locale) : "";
        box.ActiveSelf = locale.Length > 0;
    }

    protected override void OnUpdate()
    {
        if (Zolt.BCS?.tc is not { } controls) return;
        // He may have held the key since before the hint was there: waiting for another press would leave him in the dark.
        if (_nnevent == 0 && controls.GetStick(ZoltInput.STICK_WALK)?.Pressed() == true)
        {
            Follow();
            Say("ui_tutorial2");
        }
        if (_nnevent == 2 && controls.GetStick(ZoltInput.STICK_FIRE)?.JustPressed() == true) Follow();
    }

    /// <summary>Hides a hint when the player has done what it asks for.</summary>
    void Follow()
    {
        _nnevent++;
        hand.ActiveSelf = false;
        black.Object.ActiveSelf = false;
    }

    /// <summary>The next thing to press.</summary>
    public void NextNnevevent()
    {
        _nnevent++;
        keys.ActiveSelf = false;
        mouse.ActiveSelf = true;
        hand.ActiveSelf = true;
        black.Object.ActiveSelf = true;
    }
}
