using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Makes its object a dialog: it is open while the object is on.</summary>
public class ModalChild : Component
{
    public const int Dismissed = 0, Confirmed = 1;

    SceneObject? black;

    /// <summary>The line that was typed into when the dialog came; it gets the cursor back.</summary>
    TextInput? interrupted;

    /// <summary>The dialog that was closed last; the callbacks of closing read it.</summary>
    public static ModalChild? current { get; private set; }

    public Action? onClose;
    public int modalResult;
    public bool closeOnEsc = true;

    protected override void OnEnable()
    {
        interrupted = TextInput.Focused is { } typed && typed.Object.GetAbove<ModalChild>() != this ? typed : null;
        interrupted?.HasFocus = false;
        ModalPanel.open(this);
    }

    protected override void OnDisable()
    {
        ModalPanel.close(this);
        if (interrupted is { Running: true }) interrupted.HasFocus = true;
        interrupted = null;
    }

    public void Close(int result)
    {
        current = this;
        modalResult = result;
        onClose?.Invoke();
        Object.ActiveSelf = false;
    }

    public void CloseOk() => Close(Confirmed);

    public void OnEscape()
    {
        if (closeOnEsc) Close(Dismissed);
    }

    /// <summary>Shows or hides the dark backdrop, if the dialog has one.</summary>
    public void getBlack(bool show) => (black ??= Object.Child("black"))?.ActiveSelf = show;
}
