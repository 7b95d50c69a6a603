using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The player's name, which he can change where it stands: Return saves it, and so does going on to something else.</summary>
public sealed class Nickname : Component
{
    public const int Shortest = 3;

    bool changed;                        // by him, and not asked for yet

    TextInput? Input => Object.Get<TextInput>();

    protected override void OnCreate()
    {
        Input?.Changed.Add(this, nameof(onNicknameChange));
        Input?.Submitted.Add(this, nameof(onNicknameSubmit));
    }

    protected override void OnEnable() => Restore();

    /// <summary>Whatever the server has answered, his name is the one that counts.</summary>
    void UpdateName(string answer) => Restore();

    void Restore()
    {
        if (Zolt.GPS is { } profile) Input?.Value = profile.playerName;
        changed = false;
    }

    void onNicknameChange() => changed = Input?.Value != Zolt.GPS?.playerName;

    protected override void OnUpdate()
    {
        if (changed && Input is { HasFocus: false }) onNicknameSubmit();
    }

    void onNicknameSubmit()
    {
        if (!changed || Input is not { } input) return;
        var name = Markup.Strip(input.Value).Trim();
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
