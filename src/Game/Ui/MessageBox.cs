using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A text and some buttons to answer with. What is told while one is open waits until it has been read.</summary>
public class MessageBox : Component
{
    /// <summary>The last one agrees; it stands alone where nobody waits for an answer.</summary>
    public Button[] buttons = [];

    /// <summary>Holds the buttons.</summary>
    public Grid? row;

    public required Label label;

    readonly Queue<(string Text, Action? Callback)> waiting = [];
    bool isAsking;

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
        if (isAsking) waiting.Enqueue((text, callback));
        else Ask(text, callback);
    }

    void Ask(string text, Action? callback)
    {
        isAsking = true;
        label.Text = text;
        handler = callback;
        foreach (var button in buttons.SkipLast(1)) button.Object.ActiveSelf = callback is not null;
        row?.Reposition();
    }

    /// <summary>However it was closed, the next in line comes a frame later: the answer may lead to a question of its own.</summary>
    protected override void OnDisable()
    {
        isAsking = false;
        if (waiting.Count > 0 && !Scenes.Unloading) Runtime.Post(AskNext);
    }

    void AskNext()
    {
        if (!this.IsAlive || isAsking || !waiting.TryDequeue(out var next)) return;
        Object.ActiveSelf = true;
        Ask(next.Text, next.Callback);
    }

    void onClick()
    {
        current = this;
        modalResult = Array.IndexOf(buttons, Button.Current);
        Object.ActiveSelf = false;             // first, because the answer may lead to the next question
        handler?.Invoke();
    }
}
