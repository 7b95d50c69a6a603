using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Asks a newcomer for his name.</summary>
public sealed class NameDialog : Component
{
    public required TextInput nickname;
    public required Button applyBtn;

    protected override void OnEnable()
    {
        applyBtn.IsEnabled = false;
        nickname.HasFocus = true;
    }

    /// <summary>Keeps the cursor in the line, wherever the player clicks: there is nothing else to type into.</summary>
    protected override void OnUpdate()
    {
        applyBtn.IsEnabled = nickname.Value.Trim().Length > 0;
        if (!Input.Typing && ModalPanel.currentDialog?.Object == Object) nickname.HasFocus = true;
    }

    public void onApply()
    {
        if (applyBtn.IsEnabled) Nickname.Save(nickname.Value.Trim(), () => Object.ActiveSelf = false);
    }
}
