using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

// What the player cannot mend ends on a page of its own, in place of the game. It is shown once; what follows is only logged.
partial class ObjectsHolderScript
{
    const string DiskFull = "507";

    bool isError;

    /// <summary>Shows that a server was not reached, or that a download failed.</summary>
    public virtual void LinkError(string error, string url)
    {
        Log.Error($"Link Error: {error} {url.Split('?')[0]}");           // what follows holds the session
        if (!isError) ShowOnce(TextFor(error));
    }

    /// <summary>
    /// The words for an error. A server that answers with a fault of its own was reached, so the player's connection is not to blame.
    /// </summary>
    static string TextFor(string error)
    {
        if (!error.StartsWith(WebRequest.StatusFault)) return Localize.Format("link_error", error);
        if (!error.EndsWith(DiskFull)) return Localize.Format("server_fault", error);
        return Settings.Current.Server == "" ? Localize.Format("disk_full", Prefs.Folder) : Localize.T("server_disk_full");
    }

    /// <summary>Shows that the answer of a server, or a file of one, makes no sense.</summary>
    public virtual void ServerError(string error, string url)
    {
        Log.Error($"Server Error: {error} {url}");
        if (!isError) ShowOnce(error);
    }

    /// <summary>The program is too old for its server.</summary>
    public virtual void UpdateApp() => Run(_EmptyScreen(Localize.T("update_app"), canUpdate: true));

    public void RestartApp() => Run(_EmptyScreen(Localize.T("restart_app"), canUpdate: false));

    void ShowOnce(string text)
    {
        isError = true;
        Run(_EmptyScreen(text, canUpdate: false));
    }

    IEnumerator _EmptyScreen(string text, bool canUpdate)
    {
        StopLoadingLevel();
        if (Net.Client.InRoom) Net.Client.Leave();       // a master without a battle would leave the others in one without decisions
        var before = Scenes.First<Empty>();
        Scenes.Load(SceneNames.Fault);
        Empty? page;
        do
        {
            yield return null;
            page = Scenes.First<Empty>();
        }
        while (page is null || page == before);
        page.infoLabel?.Text = text;
        page.updateButton?.ActiveSelf = canUpdate && Settings.Current.Pages.Store.Length > 0;
        EndLoading();
    }
}
