using System.Collections;
using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The game within a page of Facebook. It tells stories there instead of posting on walls.</summary>
public sealed class PlatformFB : WebNetwork
{
    const int FirstWeaponToTell = 2;     // everybody begins with those before it

    string access_token = "";

    public PlatformFB(PlatformWeb owner) : base(owner, Settings.Current.Networks.Fb,
        "social_install_game", "social_tell_about_game", "social_invite_num_friends", "social_folow_fanpage") => Zolt.GPS?.SetLocale(LocaleEnum.en_US);

    protected override void Begin(IReadOnlyDictionary<string, string> page)
    {
        playerUID = page.GetValueOrDefault("uid", "");
        access_token = page.GetValueOrDefault("access_token", "");
        Page.Call(HostPage.GetUserInfo, playerUID);
    }

    public override void OnUserInfo(JsonObject profile)
    {
        if (Json.Text(profile["locale"]) is { } language) Owner.locale = language;
        sex = Json.Text(profile["gender"]) switch { "male" => 2, "female" => 1, _ => sex };
        if (Json.Text(profile["birthday"]) is { } birthday) TakeBirthday(birthday, '/');
        else if (int.TryParse(Json.Text((profile["age_range"] as JsonObject)?["min"]), out var least)) age = least;
        Owner.InitDone();
    }

    public override string GetUserUrl(string uid) => $"{Place.Site}profile.php?id={Uri.EscapeDataString(uid)}";

    // ---- stories ----

    public override void PostWeaponOnWall(int weapon)
    {
        if (weapon >= FirstWeaponToTell) Tell("buy", "weapon", $"weapon{weapon}");
    }

    public override void PostBonusOnWall() => Tell("complete", "quest", "quest");
    public override void PostMissionOnWall(int mission) => Tell("complete", "mission", $"mission{mission}");
    public override void PostLevelUpOnWall(int level) => Tell("gain", "level", $"level{level}");
    public override void PostMapSlot(int maps) => Tell("buy", "map", $"map{maps}");

    void Tell(string verb, string kind, string thing) => Page.Call(HostPage.PostStory, verb, kind, thing);

    // ---- the web service ----

    string Token => $"access_token={Uri.EscapeDataString(access_token)}";

    protected override IEnumerator AskFriends(Action<object> tell)
    {
        var answer = Web.Get($"{Place.Api}me/friends/?{Query([("fields", "installed,name")])}{Token}");
        yield return answer;
        if (answer.Error.Length > 0 || (Json.Parse(answer.Text) as JsonObject)?["data"] is not JsonArray friends) yield break;
        Log.Info($"Got friends! {friends.ToJsonString()}");
        TellIds([.. friends.OfType<JsonObject>().Where(friend => friend.ContainsKey("installed")).Select(friend => Json.Text(friend["id"]) ?? "")], tell);
    }

    protected override IEnumerator Upload(Action done)
    {
        yield return new WaitEndOfFrame();
        var upload = Web.PostParts($"{Place.Api}me/photos?{Token}", [Capture("source"), new("message", "screenshot")]);
        yield return upload;
        Log.Info($"Got photo upload! {upload.Text}");
        done();
    }
}
