using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Asks with which account to play. It is shown when none is remembered or the remembered one failed.</summary>
public class LoginMenu : Component
{
    /// <summary>The preference with the account kind used last.</summary>
    public const string CONFIG = "socialmenu.sn2";

    public const string ScreenName = "LogIn";

    public void onLoginGamesClick() => Begin()?.InitAsGamesServices(Loader, Next);
    public void onLoginGuestClick() => Begin()?.InitAsGuest(Loader, Next);
    public void onLoginIosClick() => Begin()?.InitAsApple(Loader, Next);

    const string Next = nameof(LoadParamsScript.LoadDataFromNetwork);

    static SceneObject Loader =>
        Scenes.First<LoadParamsScript>()?.Object ?? throw new InvalidOperationException("Only the first scene signs a player in.");

    static PlatformMobile? Begin()
    {
        Zolt.OH?.BeginLoading(Localize.ui_loading_profile);
        return Zolt.SN as PlatformMobile;
    }
}
