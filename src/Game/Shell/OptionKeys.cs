namespace Vantor.Game;

/// <summary>The player's options, by the names under which his machine keeps them.</summary>
public static class OptionKeys
{
    public const string Sound = "soundVol", Music = "musicVol", Sensitivity = "mouseSens", HideChat = "hideChat";

    /// <summary>The window's size, by its place among <see cref="Engine.Screen.Sizes"/>.</summary>
    public const string Size = "screen";

    /// <summary>1 if the window filled the screen last.</summary>
    public const string FullScreen = "fullscreen";

    /// <summary>The <see cref="LocaleEnum"/> that he chose.</summary>
    public const string Language = "localeIndex";

    public const string Autofire = "autoaim", PickUp = "autPickUp", LeftHanded = "lefthanded", FastWeaponChange = "fastWeaponChange";
}
