using Vantor.Engine;

namespace Vantor.Game;

// Short notices on the screen, and the player's own settings.
partial class GameParamsScript
{
    const int MostMessages = 16;

    public readonly record struct MessagesStruct(string message, Color color, float time);

    public readonly List<MessagesStruct> MessagesStrs = [], SystemMessagesStrs = [];

    /// <summary>Seconds that a message stays; so long the same one is not repeated.</summary>
    public float messageTime = 7;

    public void printMessage(string text, Color color) => Queue(MessagesStrs, text, color);
    public void printSystemMessage(string text, Color color) => Queue(SystemMessagesStrs, text, color);
    public void ClearMessages() => MessagesStrs.Clear();

    /// <summary>White ones stay longer.</summary>
    void Queue(List<MessagesStruct> messages, string text, Color color)
    {
        if (messages.Count > 0 && messages[^1].message == text && Time.Now - messages[^1].time < messageTime) return;
        messages.Add(new MessagesStruct(text, color, color == Color.White ? Time.Now + messageTime : Time.Now));
        if (messages.Count > MostMessages) messages.RemoveAt(0);
    }

    // ---- settings ----

    public readonly record struct MouseSensParams(float Value, float Min, float Max);

    public MouseSensParams mouseSensMob = new(8.5f, 0.5f, 10);
    public float mouseSens, mouseSensMin, mouseSensMax;

    /// <summary>Skins up to this kind are offered to players who don't own them.</summary>
    public int minCopyright = 7;

    /// <summary>Rated battles won less those lost.</summary>
    public int winBalance
    {
        get => Prefs.Int(AccountPrefs.WinBalance);
        set => Prefs.Set(AccountPrefs.WinBalance, value);
    }

    void LoadSettings()
    {
        (mouseSensMin, mouseSensMax) = (mouseSensMob.Min, mouseSensMob.Max);
        mouseSens = Prefs.Float(OptionKeys.Sensitivity, mouseSensMob.Value);
        if (Zolt.OH is not { } application) return;
        application.autofire = Flag(OptionKeys.Autofire, application.autofire);
        application.autoPickUp = Flag(OptionKeys.PickUp, application.autoPickUp);
        application.lefthanded = Flag(OptionKeys.LeftHanded, application.lefthanded);
        application.fastWeaponChange = Flag(OptionKeys.FastWeaponChange, application.fastWeaponChange);
    }

    static bool Flag(string key, bool otherwise) => Prefs.Int(key, otherwise ? 1 : 0) == 1;
}
