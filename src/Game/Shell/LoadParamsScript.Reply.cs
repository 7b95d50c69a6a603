using System.Buffers.Binary;
using System.Text;
using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

// Reads what the server answers to a login: a length, a JSON text of that length, and its signature.
partial class LoadParamsScript
{
    const int SignatureLength = 32, RatingGroups = 3;

    void ParamsLoaded(byte[] answer)
    {
        if (Zolt.GPS is not { } profile || Zolt.SS is not { } server) return;
        if (Check(answer, server.phpSecret) is not { } reply)
        {
            Zolt.OH?.ServerError(Localize.T("server_error"), "login");
            return;
        }
        AccountPrefs.SignedIn(Zolt.SN?.playerUID ?? "");
        profile.Init();
        ReadServer(reply, server);
        ReadRules(reply, profile);
        ReadPlayer(reply, profile, server);
        ReadPrices(reply["price"], profile);
        ReadQuickSlots(Json.Text(reply["r"]?[2]) ?? "", profile);
        ReadBelongings(reply, profile);
        LoadGameData();
    }

    /// <summary>Nothing is applied before length and signature are right and all that is needed is there.</summary>
    static JsonObject? Check(byte[] answer, string secret)
    {
        var length = answer.Length < sizeof(int) ? -1 : BinaryPrimitives.ReadInt32LittleEndian(answer);
        if (length < 0 || length > answer.Length - sizeof(int) - SignatureLength) return Refuse("it is cut off");
        var text = Encoding.UTF8.GetString(answer, sizeof(int), length);
        var signature = Encoding.UTF8.GetString(answer, sizeof(int) + length, SignatureLength);
        if (AuxFunc.GetMD5(text + secret) != signature) return Refuse("its signature is wrong");
        if (Json.Parse(text) is not JsonObject reply) return Refuse("it is no JSON");
        if (reply["r"] is not JsonArray { Count: > RecordEnd }) return Refuse("the player's record is missing");
        return reply["price"] is JsonArray { Count: > FirstVariableRow } ? reply : Refuse("the prices are missing");

        static JsonObject? Refuse(string why)
        {
            Log.Error($"The answer to the login is refused: {why}.");
            return null;
        }
    }

    static void ReadServer(JsonObject reply, ServerScript server)
    {
        if (Json.Text(reply["token"]) is { } token) server.secret_token = token;
        if (Json.Text(reply["cdn"]) is { } address && server.assetPaths.Length > 0) server.assetPaths[0] = address;
        foreach (var (name, revision) in reply["bundles"] as JsonObject ?? [])
        {
            if (name == "*") server.assetRevision = Json.Int(revision);
            else if (server.findInfo(name) is { } info) info.assetRevision = Json.Int(revision);
        }
    }

    static void ReadRules(JsonObject reply, GameParamsScript profile)
    {
        if (reply["mmcfg2"] is JsonArray match) ReadMatching(decodeJsonIntArray(match), profile);
        if (Json.Text(reply["rwcfgf"]) is { } gifts)
            profile.rewardConfig = profile.rewardConfig with { free = FastInventar.ParseMultiple(gifts, true) };
        foreach (var (group, mask) in Json.Elements(reply["rmask"]).Take(RatingGroups).Index()) profile.allowedRatingsList[group] = Json.Int(mask);
        if (reply["offer"] is { } offers) OfferBox.init(offers);
        if (reply["sq"] is JsonObject quest) Zolt.SN?.missionsFromServer(quest);
        if (reply["mss"] is JsonArray missions) MissionBox.parse(missions);
        if (reply["tss"] is JsonArray tasks)
        {
            TaskBox.parse(tasks);
            Zolt.OH?.tasks = TaskBox.selectTasks();
        }
        if (Prefs.Text("phrv", Version) != Version) Regions.Forget();
        if (reply["phr"] is { } regions) Regions.Enabled = Json.Int(regions);
        ReadBotLimits(reply, profile);
        if (reply["cw"] is JsonArray { Count: > 1 } war)
            profile.clanWarConfig = profile.clanWarConfig with { LoopMinutes = Json.Int(war[0]), BattleMinutes = Json.Int(war[1]) };
        if (reply["bp"] is JsonArray parts) profile.parts = decodeJsonIntArray(parts);
        if (reply["mincopy"] is { } copy) profile.minCopyright = Json.Int(copy);
        if (reply["maxrd"] is { } distance) profile.maximumRatingDist = Json.Int(distance);
    }

    static void ReadMatching(int[] values, GameParamsScript profile)
    {
        if (values.Length < 3) return;
        profile.useMatchMake = values[0] == 1;
        (profile.minPlayersToStart, profile.waitTimeToStart) = (values[1], values[2]);
        if (values.Length > 4) (profile.minPlayersToStartSurvival, profile.waitTimeToStartSurvival) = (values[3], values[4]);
    }

    /// <summary>Two ratings in one number, or three values as a code.</summary>
    static void ReadBotLimits(JsonObject reply, GameParamsScript profile)
    {
        if (reply["bot"] is { } both)
        {
            var ratings = Json.Int(both);
            (profile.minimumRatingForOnline, profile.minimumRatingForPVP) = (ratings & 0xFFFF, ratings >>> 16);
            return;
        }
        if (Json.Text(reply["bot2"]) is not { Length: 6 } code) return;
        var values = ServerScript.DecodeServerCode(code, 2);
        (profile.minimumRatingForOnline, profile.minimumRatingForPVP, profile.minKDForPVP) = (values[0], values[1], values[2] / 64f);
    }

    static void ReadBelongings(JsonObject reply, GameParamsScript profile)
    {
        WeaponUpgrade.Parse(reply["wpu"]);
        WeaponSkins.Parse(reply["wpu"]);
        Clans.ClearCache();
        profile.clan = reply["clan"] is JsonObject clan ? Clans.parseClan(clan) : null;
        Clans.ShowRequests();
        ItemUnlock.Parse(reply["unlock"]);
        PlayerChars.parse(reply["chars"]);
        if (Json.Int(reply["f"]) == 1) profile.needTraining = profile.firstVisit = true;
        profile.ArendaWeaponForBR = DataUtils.UnixTimeStampToDateTime(TryConvert.ToDouble(Prefs.Text(AccountPrefs.Ticket)));
    }

    static int[] decodeJsonIntArray(JsonArray values) => [.. values.Select(Json.Int)];
}
