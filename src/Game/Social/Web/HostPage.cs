using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// The web page that the game is shown in. The game calls its functions by name; whatever the page has to say comes with an answer,
/// as a list of methods with one text each.
/// </summary>
/// <param name="told">Takes the method and the text.</param>
public sealed class HostPage(Action<string, string> told)
{
    public const string
        SendSettings = "SendSettingsToPlayer", OpenUrl = "OpenUrl", GetMissionStatus = "GetMissionStatus", InviteFriends = "InviteFrends",
        GetUserInfo = "GetUserInfo", PostOnWall = "ZoltPostOnWall", PostStory = "ZoltPostStory", PostPhoto = "PostOnWallLevelUp",
        InstallMenu = "InstallMenu", PostInvite = "PostInvite", GotoUser = "GotoUserByUID";

    /// <summary>Seconds. People take their time in the page's dialogs.</summary>
    const float Patience = 24 * 3600;

    public void Call(string function, params string[] arguments)
    {
        var call = new JsonObject { ["call"] = function, ["with"] = new JsonArray([.. arguments.Select(text => JsonValue.Create(text))]) };
        Web.PostJson(Settings.Current.Networks.HostPage, call, Patience).Finished += answer =>
        {
            if (answer.Error.Length > 0) Log.Warning($"The page around the game did not answer {function}: {answer.Error}");
            else foreach (var said in Json.Elements(Json.Parse(answer.Text)).OfType<JsonObject>()) told(Json.Text(said["method"]) ?? "", Json.Text(said["text"]) ?? "");
        };
    }

    /// <summary>Takes the address of a page, or one of the two words that the page knows its own by.</summary>
    public void Open(string link)
    {
        if (link is "ui_public_url" or "ui_sn_url" || Browser.PageAt(link) is not null) Call(OpenUrl, link);
    }
}
