using System.Collections;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The game within a page of OK.</summary>
public sealed partial class PlatformOK(PlatformWeb owner) : SignedNetwork(owner, Settings.Current.Networks.Ok)
{
    string api_server = "", application_key = "", session_key = "", session_secret_key = "";

    protected override void Begin(IReadOnlyDictionary<string, string> page)
    {
        api_server = page.GetValueOrDefault("api_server", "");
        application_key = page.GetValueOrDefault("application_key", "");
        session_key = page.GetValueOrDefault("session_key", "");
        session_secret_key = page.GetValueOrDefault("session_secret_key", Place.Key);
        playerUID = page.GetValueOrDefault("logged_user_id", "");
        (Owner.secret, Owner.sessionKey) = (page.GetValueOrDefault("auth_sig", ""), session_key);
        Owner.InitDone();
    }

    public override string GetUserUrl(string uid) => $"{Place.Site}profile/{Uri.EscapeDataString(uid)}";
    protected override string PictureOf(char kind, int number) => $"ok/{kind}/{number}.png";

    // ---- the web service ----

    protected override (string Name, string Picture, string Asked) Fields => ("name", "pic_2", "uid,name,pic_2");

    protected override WebRequest Ask(string method, params IEnumerable<(string Key, string Value)> parameters) => Web.Get($"{api_server}fb.do?" + Sign(
    [
        ("application_key", application_key), ("session_key", session_key), ("format", method == "friends.getAppUsers" ? "XML" : "JSON"),
        ("method", method), .. parameters,
    ], "", session_secret_key));

    /// <summary>The service names elements after numbers, which no reader of XML takes.</summary>
    protected override string[]? ReadIds(string answer)
    {
        try
        {
            using var reader = XmlReader.Create(new StringReader(NumberedElement().Replace(answer, "$1El$2")));
            return [.. XDocument.Load(reader).Descendants().Where(element => element.Name.LocalName == "uid").Select(element => element.Value)];
        }
        catch (XmlException) { return null; }
    }

    [GeneratedRegex("(</?)([0-9]+)")]
    private static partial Regex NumberedElement();

    protected override IEnumerator Upload(Action done)
    {
        var place = Ask("photosV2.getUploadUrl");
        yield return place;
        var offered = Json.Parse(place.Text);
        if (Find(offered, "upload_url") is not { Length: > 0 } address || Json.Elements((offered as JsonObject)?["photo_ids"]).FirstOrDefault() is not { } photo) yield break;
        yield return new WaitEndOfFrame();
        var upload = Web.PostParts(address, [Capture("photo")]);
        yield return upload;
        if (Json.Elements((Json.Parse(upload.Text) as JsonObject)?["photos"]).LastOrDefault() is not JsonObject stored) yield break;
        var posted = Ask("photosV2.commit", ("photo_id", Json.Text(photo) ?? ""), ("token", Find(stored, "token")));
        yield return posted;
        if (Find(Json.Parse(posted.Text), "assigned_photo_id") is not { Length: > 0 } assigned) yield break;
        Page.Call(HostPage.PostPhoto, playerUID, assigned);
        Screen.FullScreen = false;
        done();
    }
}
