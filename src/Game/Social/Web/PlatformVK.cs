using System.Collections;
using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The game within a page of VK.</summary>
public sealed class PlatformVK(PlatformWeb owner) : WebNetwork(owner, Settings.Current.Networks.Vk,
    "social_tell_friends", "social_menu", "social_invite_num_friends", "social_group")
{
    /// <summary>The most people who can be asked for at once.</summary>
    const int FRIENDSMAX = 100;

    readonly SNViral viralConfig = Settings.Current.Networks.VkWall;
    string access_token = "";

    protected override void Begin(IReadOnlyDictionary<string, string> page)
    {
        playerUID = page.GetValueOrDefault("viewer_id", "");
        access_token = page.GetValueOrDefault("access_token", "");
        Owner.secret = page.GetValueOrDefault("auth_key", "");
        Page.Call(HostPage.GetUserInfo, playerUID);
    }

    public override void OnUserInfo(JsonObject profile)
    {
        sex = Json.Int(profile["sex"]);
        TakeBirthday(Json.Text(profile["bdate"]) ?? "", '.');
        Owner.InitDone();
    }

    // ---- pages and posts ----

    public override string GetUserUrl(string uid) => $"{Place.Site}id{Uri.EscapeDataString(uid)}";
    public override void openRangTable() => Page.Open(viralConfig.rankTable);

    public override void gotoMission(int id)
    {
        if (id == 1) Page.Call(HostPage.PostInvite, viralConfig.inviteImage);
        else if (id == 2) Page.Call(HostPage.InstallMenu);
        else if (id == 3) Page.Call(HostPage.InviteFriends);
        else Page.Open(viralConfig.group_url);
    }

    public override void PostMissionOnWall(int mission) => Page.Call(HostPage.PostOnWall, "Миссия пройдена", viralConfig.mission_passed);
    public override void PostLevelUpOnWall(int level) => Post(viralConfig.rank, level, "У меня новый уровень - {0}!");
    public override void PostWeaponOnWall(int weapon) => Post(viralConfig.weapon, weapon);
    public override void PostItemOnWall(int item) => Post(viralConfig.item, item);
    public override void PostSpecOnWall(int item) => Post(viralConfig.spec, item);
    public override void PostClothesOnWall(int clothes) => Post(viralConfig.hat, clothes);
    public override void PostSkinOnWall(int skin) => Post(viralConfig.skin, skin);

    /// <summary>
    /// Posts one of several pictures, or the last one where the number is beyond them, with some words. Without either there is no post.
    /// </summary>
    void Post(string[] pictures, int number, string words = "")
    {
        if (pictures.Length == 0) return;
        number = Math.Clamp(number, 0, pictures.Length - 1);
        if (words.Length + pictures[number].Length > 0) Page.Call(HostPage.PostOnWall, string.Format(words, number), pictures[number]);
    }

    // ---- the web service ----

    WebRequest Ask(string method, params IEnumerable<(string, string)> parameters) => Web.Get($"{Place.Api}{method}?{Query(parameters)}".TrimEnd('&'));

    /// <summary>None if the service reports an error.</summary>
    static JsonArray? ListOf(WebRequest answer)
    {
        var whole = Json.Parse(answer.Text);
        return (whole is JsonObject wrapped && !wrapped.ContainsKey("error") ? wrapped["response"] : whole) as JsonArray;
    }

    protected override IEnumerator AskFriends(Action<object> tell)
    {
        var players = Ask("friends.getAppUsers", ("access_token", access_token));
        yield return players;
        if (ListOf(players) is not { } friends) yield break;
        Log.Info($"Got friends! {friends.ToJsonString()}");
        var ids = friends.Select(id => $"{TryConvert.ToLong(Json.Text(id))}").ToArray();
        TellIds(ids, tell);

        var people = new List<JsonNode?>();
        foreach (var some in ids.Chunk(FRIENDSMAX))
        {
            var profiles = Ask("getProfiles", ("uids", string.Join(',', some)), ("fields", "first_name,last_name,photo"), ("https", "1"));
            yield return profiles;
            if (ListOf(profiles) is not { } cards) yield break;
            people.AddRange(cards);
        }
        yield return Owner.Run(TellLooks(people, static person => $"{Json.Text(person?["first_name"])} {Json.Text(person?["last_name"])}", "photo", tell, oneByOne: true));
    }

    /// <summary>The network's page posts the picture; nobody is told.</summary>
    protected override IEnumerator Upload(Action done)
    {
        var place = Ask("photos.getWallUploadServer",
            ("uid", playerUID), ("gid", playerUID), ("save_big", "1"), ("access_token", access_token), ("https", "1"));
        yield return place;
        yield return new WaitEndOfFrame();
        var upload = Web.PostParts(Find(Json.Parse(place.Text), "upload_url"), [Capture("photo")]);
        yield return upload;
        var stored = Json.Parse(upload.Text);
        var saved = Ask("photos.saveWallPhoto", ("uid", playerUID), ("gid", playerUID), ("photo", Find(stored, "photo")),
            ("server", Find(stored, "server")), ("hash", Find(stored, "hash")), ("access_token", access_token));
        yield return saved;
        Page.Call(HostPage.PostPhoto, playerUID, Find(Json.Parse(saved.Text), "id"));
        Screen.FullScreen = false;
    }
}
