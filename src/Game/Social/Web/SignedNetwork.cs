using System.Collections;
using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A network whose web service is asked under a signature, made with the game's own secret.</summary>
public abstract class SignedNetwork(PlatformWeb owner, NetworkPlace place) : WebNetwork(owner, place,
    "social_install_game", "social_tell_about_game", "social_invite_num_friends", "social_group")
{
    // ---- posts ----

    public override void PostMissionOnWall(int mission) => Post("Миссия пройдена!", GameSign);
    public override void PostLevelUpOnWall(int level) => Post($"У меня новый уровень - {level}!", PictureOf('l', level));
    public override void PostWeaponOnWall(int weapon) => Post($"Я купил новое оружие - {Localize.weaponNames.ElementAtOrDefault(weapon)}!", PictureOf('w', weapon));
    public override void PostBonusOnWall() => Post("Я получил награду!", GameSign);

    void Post(string words, string picture) => Page.Call(HostPage.PostOnWall, words, picture);

    /// <param name="kind">A level or a weapon.</param>
    protected virtual string PictureOf(char kind, int number) => GameSign;

    // ---- the web service ----

    protected abstract WebRequest Ask(string method, params IEnumerable<(string Key, string Value)> parameters);

    /// <summary>The parameters in the order of their names, and the signature over them as they are, without the signs of an address.</summary>
    protected internal static string Sign(IEnumerable<(string Key, string Value)> parameters, string before, string secret)
    {
        var sorted = parameters.OrderBy(pair => pair.Key, StringComparer.Ordinal).ToArray();
        return $"{Query(sorted)}sig={AuxFunc.Signature(sorted, secret, before)}";
    }

    /// <summary>None if the answer is no list of people.</summary>
    protected abstract string[]? ReadIds(string answer);

    /// <summary>Where a person's record has his name and the address of his picture.</summary>
    protected abstract (string Name, string Picture, string Asked) Fields { get; }

    protected override IEnumerator AskFriends(Action<object> tell)
    {
        var players = Ask("friends.getAppUsers");
        yield return players;
        if (ReadIds(players.Text) is not { } ids) yield break;
        Log.Info($"Got friends! {string.Join(' ', ids)}");
        if (ids.Length == 0)
        {
            tell(playerUID);
            yield break;
        }
        TellIds(ids, tell);
        var (name, picture, asked) = Fields;
        var profiles = Ask("users.getInfo", [("uids", string.Join(',', ids)), .. asked.Length > 0 ? [("fields", asked)] : Array.Empty<(string, string)>()]);
        yield return profiles;
        if (Json.Parse(profiles.Text) is JsonArray people) yield return Owner.Run(TellLooks([.. people], person => Json.Text(person?[name]) ?? "", picture, tell));
    }
}
