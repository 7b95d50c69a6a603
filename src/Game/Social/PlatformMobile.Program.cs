using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

// The pages of the game, and the ways to begin anew.
partial class PlatformMobile
{
    const string BundleObjects = "Assets";

    /// <summary>Chooses how fine the pictures are, at the first start only: afterwards it is the player's choice.</summary>
    static void DetectQuality()
    {
        const string detected = "s_fps";
        const int never = -1, tierThatLeavesIt = 1;
        if (Prefs.Int(detected, never) != never) return;
        Prefs.Set(detected, Screen.Quality);
        if (Screen.Tier != tierThatLeavesIt) Screen.Quality = Screen.Tier;
    }

    public void ShowRateApp() => Browser.Open(Settings.Current.Pages.Store);
    public void ShowAppHomepage() => Browser.Open(Settings.Current.Pages.Store);

    public override void openURL(string text)
    {
        if (text == "ui_public_url") _po?.OpenURL(_po.public_url);
        else if (text == "ui_sn_url") _po?.OpenURL(_po.sn_url);
        else Browser.Open(text);
    }

    public void FillFriendsRating(SceneObject receiver, string method)
    {
        if (_po is { } network) network.FillFriendsRating(receiver, method);
        else receiver.Send(method, Array.Empty<FriendRecord>());
    }

    public void getFriendsToInvite(Action<FriendRecord[]> callback) => _po?.getFriendsToInvite(callback);
    public void Invite(string uid) => _po?.Invite(uid);

    // ---- beginning anew ----

    /// <summary>Forgets the account: the game begins with the login screen.</summary>
    public void Logout()
    {
        _po?.Logout();
        Run(LogoutAndRestart());
    }

    IEnumerator LogoutAndRestart()
    {
        Prefs.Set(LoginMenu.CONFIG, NoAccount);
        yield return null;
        yield return RestartProgram();
    }

    public void Restart() => Run(RestartProgram());

    void CMD_restart(string[] words) => Restart();

    /// <summary>Ends all managers and opens the first scene. What bundles brought stays.</summary>
    IEnumerator RestartProgram()
    {
        Net.SetTargets();
        Net.Client.Disconnect();
        foreach (var root in Scenes.Roots)
            if (IsManager(root)) root.KeepAcrossLoads = false;
        yield return null;
        Zolt.OH?.Object.Destroy();
        Zolt.MM?.Object.Destroy();
        Scenes.Load(SceneNames.Entry);
    }

    /// <summary>What else is kept came with a bundle, or is not the game's, such as a script that plays it.</summary>
    bool IsManager(SceneObject root) =>
        !root.Name.StartsWith(BundleObjects) && root.GetAll<Component>().Any(component => component.GetType().Assembly == GetType().Assembly);
}
