using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The buttons that lead to the game's communities.</summary>
public class SocialUrl : Component
{
    /// <summary>The addresses behind the buttons, as many as are set.</summary>
    public static string[] Links => Settings.Current.Pages.Links.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public void onLink1Click() => Open(0);
    public void onLink2Click() => Open(1);
    public void onLink3Click() => Open(2);
    public void onLink4Click() => Open(3);
    public void onLink5Click() => Open(4);
    public void onLink6Click() => Open(5);

    static void Open(int link) => Browser.Open(Links.ElementAtOrDefault(link) ?? "");
}
