using Vantor.Engine;

namespace Vantor.Game;

// The server hears of each battle's beginning and end, and answers with the player's new totals.
partial class GameParamsScript
{
    public void StartBattle(string room, GameType type) => Send(ServerRequestCode.StartBattle, new() { ["room"] = room, ["gt"] = $"{(int)type}" });

    public void SendEndLevel(string room, GameType type, EndGameStats stats, Action<string>? answered) => Send(ServerRequestCode.SendEndLevel, new()
    {
        ["egt"] = $"{(int)stats.endGameType}",
        ["oldexp"] = $"{stats.playerExp}",
        ["deltaexp"] = $"{stats.deltaExp}",
        ["oldfrags"] = $"{stats.playerFrags}",
        ["deltafrags"] = $"{stats.deltaFrags}",
        ["deltakills"] = $"{stats.deltaKills}",
        ["game"] = $"{(int)type}",
        ["room"] = room,
        ["mission"] = $"{Zolt.OH?.tempMap?.missionId ?? 0}",
        ["crc"] = tesk_crc(stats.deltaFrags + stats.deltaKills),
        ["oldmoney"] = $"{stats.playerMoney1}",
        ["deltamoney"] = $"{stats.deltaMoney}",
        ["oldlevel"] = $"{stats.playerLevel}",
        ["newlevel"] = $"{stats.newLevel}",
        ["dead"] = $"{stats.deadTimes}",
        ["win"] = $"{stats.win}",
        ["place"] = $"{stats.place}",
        ["rating"] = $"{stats.deltaRating}",
        ["bonuses"] = DataUtils.Join(stats.bonuses ?? [], ';'),
        ["timestamp"] = $"{ServerScript.UnixTime()}",
    }, answer =>
    {
        Log.Info("SendEndLevel Ans: " + answer);
        SendLevelDoneDone(answer);
        answered?.Invoke(answer);
    });

    /// <summary>Shows the server that nobody but the game wrote the report's two numbers.</summary>
    static string tesk_crc(int number) => BattleCheck.Of(number, Settings.Current.CheckAddend);

    /// <summary>Takes over the totals unless the server refused them.</summary>
    public void SendLevelDoneDone(string answer)
    {
        var fields = answer.Split('^');
        if (TryConvert.ToInt32(fields[0], -1) != 0 || fields.Length < 6)
        {
            Log.Info(answer);
            return;
        }
        playerExp = TryConvert.ToInt32(fields[2]);
        playerFrags = TryConvert.ToInt32(fields[3]);
        SetMoney(TryConvert.ToInt32(fields[4]));
        playerLevelIndex = TryConvert.ToInt32(fields[5]);
        if (fields.Length > 6) playerRating = TryConvert.ToInt32(fields[6]);
        ratingMax = Math.Max(ratingMax, playerRating);
        Announce(Messages.CareerChanged);
    }
}
