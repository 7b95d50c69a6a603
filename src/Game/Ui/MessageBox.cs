using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A text and some buttons to answer with.</summary>
public class MessageBox : Component
{
    /// <summary>The last one agrees; it stands alone where nobody waits for an answer.</summary>
    public Button[] buttons = [];

    /// <summary>Holds the buttons.</summary>
    public Grid? row;

    public required Label label;

    /// <summary>The box that was answered last.</summary>
    public static MessageBox? current { get; private set; }

    public Action? handler;

    /// <summary>The number of the button.</summary>
    public int modalResult;

    protected override void OnCreate()
    {
        foreach (var button in buttons) button.Clicked.Add(this, nameof(onClick));
    }

    public void Show(string text, Action? callback)
    {
        label.Text = text;
        handler = callback;
        foreach (var button in buttons.SkipLast(1)) button.Object.ActiveSelf = callback is not null;
        row?.Reposition();
    }

    void onClick()
    {
        current = this;
        modalResult = Array.IndexOf(buttons, Button.Current);
        Object.ActiveSelf = false;             // first, because the answer may lead to the next question
        handler?.Invoke();
    }
}
