using System.Collections;
using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// A social network that shows the game within its page. Each knows how its page tells who the player is, and how its web service
/// is asked; routines run on the platform, which outlives all scenes.
/// </summary>
public abstract class WebNetwork : SocialNetBase
{
    /// <summary>The fewest friends in the game for which the mission of inviting them counts as done.</summary>
    const int FriendsOfMission = 3;

    const string FriendsMission = "3";

    protected const string GameSign = "img/50x50.jpg";

    Routine? asksFriends;

    protected WebNetwork(PlatformWeb owner, NetworkPlace place, params ReadOnlySpan<string> missions) : base(owner, missions) => (Owner, Place) = (owner, place);

    protected PlatformWeb Owner { get; }
    protected NetworkPlace Place { get; }
    protected HostPage Page => Owner.Page;

    // ---- signing in ----

    /// <summary>Takes what the page says about itself and the player, as <see cref="PageText"/> writes it.</summary>
    public void GetWebData(string text) => Begin(PageText.Read(text));

    protected abstract void Begin(IReadOnlyDictionary<string, string> page);

    /// <summary>Takes the player's own record, for which the page was asked.</summary>
    public virtual void OnUserInfo(JsonObject profile) { }

    /// <summary>Counts calendar years only; a date without a year tells nothing.</summary>
    protected void TakeBirthday(string date, char separator)
    {
        if (date.Split(separator) is [_, _, var year, ..] && int.TryParse(year, out var born)) age = Time.Local.Year - born;
    }

    // ---- pages ----

    public override void OpenURL(string address) => Page.Open(address);
    public override void openRangTable() => Page.Open(Place.Group);
    public override void Logout() { }

    public override void gotoMission(int id)
    {
        if (id == 3) Page.Call(HostPage.InviteFriends);
        else if (id == 2) Page.Call(HostPage.PostOnWall, "Вступай!", GameSign);
        else Page.Open(Place.Group);
    }

    // ---- friends ----

    /// <summary>
    /// Sends the message up to three times: with the ids of the friends who play, joined by "^"; with their names; with their pictures.
    /// </summary>
    public override void FillFriendsRating(SceneObject receiver, string method)
    {
        asksFriends?.Stop();
        Log.Info("Request friends...");
        asksFriends = Owner.Run(AskFriends(part => receiver.Send(method, part)));
    }

    protected abstract IEnumerator AskFriends(Action<object> tell);

    protected void TellIds(IReadOnlyList<string> ids, Action<object> tell)
    {
        if (ids.Count >= FriendsOfMission) Owner.OnMissionDone(FriendsMission);
        tell(string.Join('^', ids));
    }

    /// <param name="oneByOne">Tells of the pictures whenever another one has arrived, and not when all have.</param>
    protected static IEnumerator TellLooks(IReadOnlyList<JsonNode?> people, Func<JsonNode?, string> name, string picture, Action<object> tell,
        bool oneByOne = false)
    {
        var pictures = people.Select(static _ => new Texture(1, 1, new Color32[1])).ToArray();
        var downloads = people.Select(person => Web.Get(Json.Text(person?[picture]) ?? "")).ToArray();
        tell(people.Select(name).ToArray());
        foreach (var (i, download) in downloads.Index())
        {
            yield return download;
            if (download.Error.Length > 0) continue;
            if (Texture.FromPng(download.Bytes) is { } arrived) pictures[i] = arrived;
            else Log.Info($"Bad texture domain {download.Address}");
            if (oneByOne) tell(pictures);
        }
        if (!oneByOne) tell(pictures);
    }

    // ---- the web service ----

    /// <summary>The parameters as they stand in an address, each with "&amp;" behind it.</summary>
    protected static string Query(IEnumerable<(string Key, string Value)> parameters) =>
        string.Concat(parameters.Select(pair => $"{pair.Key}={Uri.EscapeDataString(pair.Value)}&"));

    /// <summary>The first value of that name, however deep it lies; empty if there is none.</summary>
    protected static string Find(JsonNode? answer, string name)
    {
        if (answer is JsonObject pairs && Json.Text(pairs[name]) is { } found) return found;
        return answer is JsonObject or JsonArray ? Json.Elements(answer).Select(part => Find(part, name)).FirstOrDefault(text => text.Length > 0, "") : "";
    }

    // ---- pictures of the game ----

    public override void TakeScreenshot(SceneObject? receiver, string method) => Owner.Run(Upload(() => receiver?.Send(method)));

    protected abstract IEnumerator Upload(Action done);

    /// <summary>The finished frame as a file of a form; without a window it is black.</summary>
    protected static FormPart Capture(string field)
    {
        var picture = Screen.Capture() ?? new Texture(Screen.Width, Screen.Height, new Color32[Screen.Width * Screen.Height]);
        return new(field, picture.ToPng(), "screenShot.png", "image/png");
    }
}
