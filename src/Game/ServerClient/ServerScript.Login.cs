using Vantor.Engine;

namespace Vantor.Game;

partial class ServerScript
{
    /// <summary>Signs in with what the platform knows of the player; the answer goes to the receiver as it came.</summary>
    public void LoadPlayersParams(SceneObject go, string funcName)
    {
        Init();
        if (Zolt.SN is not { } platform) return;
        var parameters = new Dictionary<string, string>
        {
            ["v"] = LoadParamsScript.Version,
            ["b"] = $"{LoadParamsScript.Build}",
            ["uid"] = platform.playerUID,
            ["pt"] = $"{ZoltApp.platform}",
            ["sn"] = platform.platformName,
            ["sex"] = $"{platform.sex}",
            ["age"] = $"{platform.age}",
            ["secret"] = platform.secret,
        };
        if (platform.defaultNickname is { } name) parameters["newname"] = name;
        if (platform.sessionKey.Length > 0) parameters["session_key"] = platform.sessionKey;
        if (platform.refSite.Length > 0) parameters["ref"] = platform.refSite;
        Run(_Request((int)ServerRequestCode.Login, parameters, new ServerCallbackBytes(answer => go.Send(funcName, answer, required: true))));
    }
}
