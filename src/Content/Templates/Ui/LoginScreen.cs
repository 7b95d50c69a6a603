using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Asks as whom to play, where nobody is signed in by himself.</summary>
static class LoginScreen
{
    public static SceneObject Build()
    {
        const int width = 420, height = 220, inner = width - 32;
        var menu = new LoginMenu();
        var playAsKnown = new Callback(menu, nameof(LoginMenu.onLoginGamesClick));
        var playAsGuest = new Callback(menu, nameof(LoginMenu.onLoginGuestClick));
        return new SceneObject(LoginMenu.ScreenName)
        {
            ActiveSelf = false,
            Parts =
            {
                menu,
                LoadingScreen.Logo(0, 164),
                Kit.TitledBox("box", "ui_login", 0, 0, width, height),
                Kit.Button("games", "ui_login_games", 0, 34, inner, 56, Theme.Current.Go, playAsKnown).With(new Shortcut()),
                Kit.Button("guest", "ui_login_guest", 0, -30, inner, 48, click: playAsGuest),
                Kit.Paragraph("note", "ui_login_note", -inner / 2, -68, inner),
            },
        }.Localized();
    }
}
