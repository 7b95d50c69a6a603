using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A text and some buttons to answer with.</summary>
public class MessageBox : Component
{
    public Button[] buttons = [];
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

    void onClick()
    {
        current = this;
        modalResult = Array.IndexOf(buttons, Button.Current);
        handler?.Invoke();
        Object.ActiveSelf = false;
    }
}
