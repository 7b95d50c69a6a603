using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_buystartset": before a last-man battle the player may take one of his sets along for some keys.</summary>
public sealed class BuyStartSetDialog : Component
{
    public const string ObjectName = "dialog_buystartset";

    public required KeyButton keyButton;
    public required SetItem[] setItems;

    /// <summary>Plays without a set. It is lit, and Return presses it, if the player can't pay for one.</summary>
    public required ToggleButton playButton;
    public required Shortcut playKey;

    /// <summary>Notes that the set was offered: that happens once in each visit to the menu.</summary>
    protected override void OnEnable()
    {
        if (Zolt.GPS is not { } profile) return;
        foreach (var row in setItems) row.Invalidate();
        keyButton.value = profile.takeSetToBRPrice;
        playButton.value = playKey.Enabled = profile.keyCount < profile.takeSetToBRPrice;
        (TeskMenu.instance as MainMenu)?.noShowDialog = true;
    }

    public void OnChangeSet()
    {
        if (Zolt.GPS is not { } profile) return;
        if (profile.keyCount < profile.takeSetToBRPrice) TeskUI.MessageBox(Localize.Format("ui_keys_short", profile.takeSetToBRPrice, profile.keyCount));
        else
        {
            Object.ActiveSelf = false;                       // a second click would pay again
            profile.SetArendaTime(OnPlay);
        }
    }

    public void OnPlay()
    {
        OnlineManager.instance?.QuickPlay(GameType.battleRoyale);
        Object.ActiveSelf = false;
    }
}
