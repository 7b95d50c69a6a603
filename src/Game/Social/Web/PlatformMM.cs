using System.Collections;
using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The game within a page of mail.ru.</summary>
public sealed class PlatformMM(PlatformWeb owner) : SignedNetwork(owner, Settings.Current.Networks.Mm)
{
    string api_id = "", session_key = "";

    protected override void Begin(IReadOnlyDictionary<string, string> page)
    {
        session_key = page.GetValueOrDefault("session_key", "");
        api_id = page.GetValueOrDefault("app_id", "");
        playerUID = page.GetValueOrDefault("vid", "");
        Owner.InitDone();
    }

    /// <summary>Only the page knows where people are found there.</summary>
    public override string GetUserUrl(string uid) => "";

    public override void gotoUserByUID(string uid)
    {
        if (uid.Length > 0) Page.Call(HostPage.GotoUser, uid);
    }

    // ---- the web service ----

    protected override (string Name, string Picture, string Asked) Fields => ("nick", "pic_40", "");

    protected override WebRequest Ask(string method, params IEnumerable<(string Key, string Value)> parameters) => Web.Get(AddressOf(method, parameters));

    string AddressOf(string method, params IEnumerable<(string, string)> parameters) =>
        $"{Place.Api}?" + Sign([("app_id", api_id), ("session_key", session_key), ("format", "JSON"), ("method", method), .. parameters], playerUID, Place.Key);

    protected override string[]? ReadIds(string answer) => Json.Parse(answer) is JsonArray ids ? [.. ids.Select(Json.Text).OfType<string>()] : null;

    protected override IEnumerator Upload(Action done)
    {
        yield return new WaitEndOfFrame();
        var upload = Web.PostParts(AddressOf("photos.upload", ("aid", "1")), [Capture("img_file")]);
        yield return upload;
        Log.Info($"Got photo upload! {upload.Text}");
        Screen.FullScreen = false;
        done();
    }
}
