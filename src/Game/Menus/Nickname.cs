using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The player's name, which he can change where it stands: Return saves it, and so does going on to something else; Escape
/// leaves it as it was.</summary>
public sealed class Nickname : Component
{
    public const int Shortest = 3;

    bool changed;                        // the player has changed the line, and the server was not asked for that name yet

    TextInput? Field => Object.Get<TextInput>();

    protected override void OnCreate()
    {
        Field?.Changed.Add(this, nameof(onNicknameChange));
        Field?.Submitted.Add(this, nameof(onNicknameSubmit));
    }

    protected override void OnEnable() => Restore();

    /// <summary>Shows the name that the player has now, whatever the server has answered.</summary>
    [Hears(Messages.NameChanged)]
    void Restore()
    {
        if (Zolt.GPS is { } profile) Field?.Value = profile.playerName;
        changed = false;
    }

    void onNicknameChange() => changed = Field?.Value != Zolt.GPS?.playerName;

    protected override void OnUpdate()
    {
        if (!changed || Field is not { HasFocus: false } || ModalPanel.currentDialog is not null) return;
        if (Input.Pressed(Key.Escape)) Restore();
        else onNicknameSubmit();
    }

    void onNicknameSubmit()
    {
        if (Field is not { } field) return;
        field.HasFocus = false;
        if (!changed) return;
        var name = Markup.Strip(field.Value).Trim();
        Restore();
        if (name.Length > 0) Save(name, null);
    }

    /// <summary>Tells the player why a name cannot be had.</summary>
    /// <param name="done">Runs once he has it.</param>
    public static void Save(string name, Action? done)
    {
        if (name.Length < Shortest)
        {
            TeskUI.MessageBox(Localize.T("ui_name_short"));
            return;
        }
        Zolt.GPS?.SaveNewName(name, answer =>
        {
            if (answer.StartsWith("1;", StringComparison.Ordinal)) done?.Invoke();
            else TeskUI.MessageBox(Localize.nick_taken);
        });
    }
}
