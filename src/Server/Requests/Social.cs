using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>What a player does for the game among his friends, and the one bonus for all of it.</summary>
static class Social
{
    const int AllMissions = (1 << SocialQuest.Missions) - 1;

    public static JsonObject Describe(Player player, Catalogue catalogue) => new()
    {
        ["m"] = player.SocialMissions,
        ["c"] = player.HasSocialBonus ? 1 : 0,
        ["money"] = $"{SocialQuest.Reward}",
        ["bonus"] = string.Join(';', catalogue.SocialBonus.Select(gift => $"{gift.fi.Num};{gift.cnt}")),
    };

    public static string Note(Visit visit)
    {
        var mission = visit.Form.Int("mission");
        if (mission is < 0 or >= SocialQuest.Missions) return Visit.Refused;
        visit.Player.SocialMissions |= 1 << mission;
        return Visit.Done;
    }

    /// <summary>"ok" once; the client adds the same then.</summary>
    public static string TakeBonus(Visit visit)
    {
        var player = visit.Player;
        if (player.HasSocialBonus || player.SocialMissions != AllMissions) return Visit.Refused;
        player.HasSocialBonus = true;
        player.Earn(SocialQuest.Reward);
        foreach (var gift in visit.Catalogue.SocialBonus) player.Give(gift, visit.Now);
        return "ok";
    }

    /// <summary>Keeps the tasks of the one event that there is; what was done stays done.</summary>
    public static string Event(Visit visit)
    {
        var (player, isThere) = (visit.Player, visit.Form.Int("vid") == 0);
        if (isThere && visit.Form.Has("value")) player.ViralEvent |= visit.Form.Int("value") & ViralEvent.Done;
        return new JsonObject { ["value"] = isThere ? player.ViralEvent : 0 }.ToJsonString();
    }
}
