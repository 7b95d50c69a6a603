using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

// The player's record, a list whose places are fixed.
partial class LoadParamsScript
{
    const int RecordEnd = 29;
    const int EmptyType = 0xF;           // what four bits leave of "none"
    const double Endless = 1e12;

    static void ReadPlayer(JsonObject reply, GameParamsScript profile, ServerScript server)
    {
        profile.playerId = Json.Int(reply["id"]);
        Log.Info($"id = {profile.playerId}");
        var time = TryConvert.ToLong(Json.Text(reply["t"]));
        server.SyncTime(time);
        profile.dayNum = (int)(time / DataUtils.SecondsOfDay);
        Log.Info($"{time} {profile.dayNum}");
        profile.bonusDay = Json.Int(reply["d"]);
        profile.bonusCollected = Json.Int(reply["df"]);

        if (reply["r"] is not JsonArray record) return;
        profile.playerName = Json.Text(record[1]) ?? profile.playerName;
        profile.registerTime = DataUtils.UnixTimeStampToDateTime(Number(25));
        profile.playTime = Number(27);
        if (profile.playTime == 0) ZoltAnalytics.SendStat("ABplayer", profile.ABPlayer);
        var ratings = List(3);
        profile.ratingBonus = (int)ratings[0];
        if (ratings.Length > 1) profile.ratingMax = (int)ratings[1];
        Fill(profile.inventarItems, List(4));
        profile.SetMoney(Number(5));
        FillTimes(profile.inventarWeaponsExpireTime, List(7));
        if (List(8) is [var health, var armor, var speed, var defend, ..])
        {
            (profile.playerHealth, profile.playerArmor) = ((int)health, (int)armor);
            (profile.playerSpeed, profile.playerDefend) = ((int)speed, (int)defend);
        }
        profile.playerExpPoints = Number(9);
        profile.playerExp = Number(10);
        profile.playerFrags = Number(11);
        profile.playerLevelIndex = Number(12);
        Fill(profile.playerSkins, List(13));
        profile.playerChar = Math.Clamp(Number(14), 0, profile.playerCharConfig.Length - 1);
        profile.playerVoices = Number(16);
        var vip = Number(17);
        profile.vipEnd = Time.Now + (vip == Expiry.ForGood ? Endless : vip - time);
        profile.playerCharConfig[0].skin = PlayerChars.ValidateCharSkin(0, Number(18));
        FillTimes(profile.inventarSpecItems, List(19));
        profile.moderType = Number(21);
        Fill(profile.playerIsClothes, List(23));
        foreach (var (slot, piece) in Text(24).Split(';').Take(profile.playerCharConfig[0].clothes.Length).Index())
            if (piece.Length > 0) profile.playerCharConfig[0].clothes[slot] = TryConvert.ToInt32(piece, -1);
        profile.playerDead = Number(28);
        profile.playerRating = Number(29);

        string Text(int place) => Json.Text(record[place]) ?? "";
        int Number(int place) => TryConvert.ToInt32(Text(place));
        long[] List(int place) => [.. Text(place).Split(';').Select(part => TryConvert.ToLong(part))];

        void FillTimes(long[] places, long[] values)
        {
            for (var i = 0; i < Math.Min(places.Length, values.Length); i++) places[i] = Expiry.FromServer(values[i], time);
        }
    }

    static void Fill(int[] places, long[] values)
    {
        for (var i = 0; i < Math.Min(places.Length, values.Length); i++) places[i] = (int)values[i];
    }

    internal static void ReadQuickSlots(string text, GameParamsScript profile)
    {
        if (text.StartsWith('%')) LoadFI(text, profile);
        else if (text.Length > 0) LoadLegacyFI(text, profile);
        profile.LoadOwnSlots();
    }

    /// <summary>"%", the row in use, and two characters for each slot of the three rows.</summary>
    static void LoadFI(string text, GameParamsScript profile)
    {
        const int first = 2, width = 2;
        var slots = GameParamsScript.SharedSlots;
        if (text.Length < first + profile.fastInventarABC.Length * slots * width)
        {
            Log.Error("The quick slots are cut off; they stay empty.");
            return;
        }
        profile.fastInventarSet = Math.Clamp(ServerScript.DecodeServerCode(text[1..2]), 0, profile.fastInventarABC.Length - 1);
        foreach (var (number, set) in profile.fastInventarABC.Index())
        {
            for (var slot = 0; slot < slots; slot++)
            {
                var code = ServerScript.DecodeServerCode(text.Substring(first + (number * slots + slot) * width, width));
                set[slot] = code >> 8 == EmptyType ? FastInventar.NONE : new FastInventar(code >> 8, code & 0xFF);
            }
            Zolt.IS?.ScanClearFI(set);
        }
    }

    /// <summary>Pairs of bytes for the row in use, as players from long ago still have them.</summary>
    static void LoadLegacyFI(string text, GameParamsScript profile)
    {
        var bytes = new byte[text.Length];
        if (!Convert.TryFromBase64String(text, bytes, out var length))
        {
            Log.Error("The quick slots are unreadable; they stay empty.");
            return;
        }
        for (var slot = 0; slot < Math.Min(length / 2, profile.fastInventar.Length); slot++)
        {
            var (type, number) = (bytes[slot * 2], bytes[slot * 2 + 1]);
            profile.fastInventar[slot] = type == byte.MaxValue ? FastInventar.NONE : new FastInventar(type, number);
        }
        Zolt.IS?.resetInventory();
    }
}
