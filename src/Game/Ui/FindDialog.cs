using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Asks for a text.</summary>
public class FindDialog : Component
{
    public required Label title;
    public required TextInput input;

    Action? onFind;

    /// <summary>The dialog that was confirmed last: its input holds the text.</summary>
    public static FindDialog? instance { get; private set; }

    protected override void OnEnable()
    {
        input.Value = "";
        input.HasFocus = true;
    }

    public void Open(string text, Action callback, InputValidation validation)
    {
        title.Text = text;
        input.Validation = validation;
        onFind = callback;
        Object.ActiveSelf = true;
    }

    public void onFindClick()
    {
        instance = this;
        onFind?.Invoke();
        Object.ActiveSelf = false;
    }
}
