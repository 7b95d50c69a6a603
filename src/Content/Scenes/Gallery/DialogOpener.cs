using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Opens the windows that every screen can open.</summary>
public sealed class DialogOpener : Component
{
    public void Tell() => TeskUI.MessageBox("The room is full. Another one is being looked for; this may take up to half a minute, "
        + "because the players in it should be about as good as you are.");

    public void Question() => TeskUI.MessageBox("Otto invites you to a battle. Join?", () => { });
    public void Find() => TeskUI.FindDialog<FindDialog>("dialog_find").Open("Who is it?", TellAbsence, InputValidation.Name);
    public void AskText() => Input.AskText("Otto");

    static void TellAbsence() => TeskUI.MessageBox($"{FindDialog.instance?.input.Value} is not online.");
}
