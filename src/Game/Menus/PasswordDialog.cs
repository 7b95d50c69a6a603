using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Asks for the password of a room.</summary>
public sealed class PasswordDialog : Component
{
    public const string ObjectName = "password_dialog";

    public OnlineManager.RoomsInfo room = new();
    public required TextInput input;

    protected override void OnEnable()
    {
        input.Value = "";
        input.HasFocus = true;
    }

    public void OnClick()
    {
        Object.ActiveSelf = false;
        OnlineManager.instance?.joinRoom(room with { roomPassword = input.Value });
    }
}
