using System.Collections;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>
/// Two clans against each other. They gather first; then the scores begin anew, and the full time runs. The game server hears of the
/// beginning and the end.
/// </summary>
public sealed class GTClanWar : TeamShooterController
{
    const int ClanDigits = PrivateRoomMenu.ClanDigits;
    const float Look = 0.1f, BetweenQuestions = 5, MessageTime = 2;
    const float LongestWait = 180, GoodbyeTime = 5;
    const int ClockError = 2;            // s
    const float MostGain = 30, Tenfold = 400;                // the most that one war changes a rating; the lead in rating that makes a victory ten times as likely

    readonly int[] _clanids = new int[2];

    /// <summary>The tags by which the room is called after both clans.</summary>
    string[] tags = [];

    bool _started, isLeaving;
    int teamMinCount = 1, _warId;
    float warmupTime, nextQuestion, nextWord;

    /// <summary>The clans of the red and of the blue side.</summary>
    public IReadOnlyList<int> clanids => _clanids;

    public override bool isLedByMaster => true;

    public override string TeamName(int team) => tags.Length == 2 ? tags[team] : base.TeamName(team);

    public override void Initialize()
    {
        base.Initialize();
        tags = Markup.Strip(RoomName.Read(Net.Client.Room?.Name).Rest).Split(OnlineManager.BetweenTags);
        if (Zolt.GPS is { clanWarConfig: var config }) (teamMinCount, warmupTime) = (config.teamMinCount, config.warmupTime);
    }

    public override void UpdateState(IReadOnlyDictionary<string, object?> room)
    {
        if (room.GetValueOrDefault(RoomKeys.War) is int war) _warId = war;
    }

    // ---- gathering ----

    public override void BeginGame() => Run(_BeginGame());

    IEnumerator _BeginGame()
    {
        while (!ReadClans()) yield return new WaitSeconds(Look);
        if (Net.Client.IsMaster) RegisterClanWar();
        var side = Array.IndexOf(_clanids, Zolt.GPS?.clanId ?? 0);
        if (side >= 0 && _clanids[side] > 0) EnterGame(side);
        else hud?.sm?.ShowMessage(Localize.T("clan_war_stranger"), Color.White, 10);
    }

    /// <summary>A master who names no clans, or others, keeps him out: he isn't led there again.</summary>
    public override void FinalizeGame(bool gameComplete)
    {
        if (battle.ps is null) OnlineManager.AvoidRoom();
    }

    bool ReadClans()
    {
        if (Net.Client.Room is not { } room || !room.TryGet(RoomKeys.Clans, out string? code) || code is not { Length: 2 * ClanDigits }) return false;
        ServerScript.DecodeServerCode(code, ClanDigits).CopyTo(_clanids, 0);
        return true;
    }

    public override void MasterClientSwitched(Player master)
    {
        if (master.IsLocal && Net.Client.Room is { } room && !room.Properties.ContainsKey(RoomKeys.War) && ReadClans()) RegisterClanWar();
    }

    /// <summary>The game server tells what the clans are worth; all in the room read it.</summary>
    void RegisterClanWar() => Zolt.GPS?.RequestJSON((int)ServerRequestCode.ClanWarBegin, Clans(), answer =>
    {
        if (!this.IsAlive || !Net.Client.IsMaster || Net.Client.Room is not { } room) return;
        var table = new PropertyTable();
        foreach (var clan in _clanids)
            if (answer?[$"r{clan}"] is { } rating) table[RatingKey(clan)] = Json.Int(rating);
        if (answer?["warid"] is { } war) table[RoomKeys.War] = _warId = Json.Int(war);
        if (table.Count <= _clanids.Length) Log.Error("Cant get ratings");
        if (table.Count > 0) room.Write(table);
    });

    static string RatingKey(int clan) => $"{RoomKeys.ClanRating}{clan}";

    Dictionary<string, string> Clans() => new() { ["c0"] = $"{_clanids[Red]}", ["c1"] = $"{_clanids[Blue]}" };

    /// <summary>The clock stands still until all are there, or have been waited for long enough.</summary>
    public override void InternalUpdate()
    {
        if (!_started && IsPlayed) Gather();
        else base.InternalUpdate();
    }

    void Gather()
    {
        if (battle.SecondsLeft < battle._gameMaxTime - ClockError)
        {
            _started = true;             // a player who comes late learns the clock from the master
            return;
        }
        battle.gameEndTime = (int)Time.Real + battle._gameMaxTime;
        hud?.timer?.ShowNothing();
        if (!IsMet && battle.gameTime > LongestWait)
        {
            if (!isLeaving) Run(GiveUp());
            return;
        }
        if (Time.Real > nextWord)
        {
            nextWord = Time.Real + MessageTime / 2;
            hud?.sm?.ShowMessage(Localize.clan_war_wait, Color.Hex(0xE5544B), MessageTime);
        }
        if (Time.Real < nextQuestion) return;
        nextQuestion = Time.Real + BetweenQuestions;
        battle.NO.SendMeGameParams();    // it may have begun while he was still loading
    }

    /// <summary>Leads the player out when nobody of the other clan has come: that is no defeat.</summary>
    IEnumerator GiveUp()
    {
        isLeaving = true;
        hud?.sm?.ShowMessage(Localize.T("clan_war_alone"), Color.White, GoodbyeTime);
        yield return new WaitSeconds(GoodbyeTime);
        isLeaving = false;
        if (!_started && !IsMet) battle.ExitGame();
    }

    bool IsMet => battle.playersInTeam[Red] > 0 && battle.playersInTeam[Blue] > 0;

    public override void Lead()
    {
        if (_started) CloseBeforeEnd();                // whoever has lost his game may come back
        else if (IsComplete() || IsMet && battle.gameTime > warmupTime) battle.NO.RoundRestart(NetworkObject.NoWord);
    }

    bool IsComplete() =>
        battle.playersInTeam[Red] >= teamMinCount && battle.playersInTeam[Blue] >= teamMinCount
        && Array.TrueForAll(battle.playersInfo, static entry => entry.pp is { IsInactive: false } && entry.ps is not null);

    /// <summary>The war begins, for all at once.</summary>
    public override void EndRoundAndRestart()
    {
        if (_started) return;
        _started = true;
        Array.Clear(battle.teamScore);
        battle.gameStartTime = Time.Real;                    // others may still come for a while
        battle.gameEndTime = (int)Time.Real + battle._gameMaxTime;
        if (battle.ps is { } own)
        {
            own.ForgetKills();
            own.SurvivalRespawn(FirstPlaceIn(own.team));
        }
        if (Net.Client.IsMaster) battle.NO.SendNewGameParams(battle._gameMaxTime);
    }

    // ---- its end ----

    public override EndGameStats CalcGameStats(EndGameStats stats)
    {
        var own = Zolt.GPS?.clanId == _clanids[Red] ? Red : Blue;
        if (stats.endGameType is not (EndGameType.win or EndGameType.lose) || Net.Client.Room is not { } room) return stats;
        if (!room.TryGet(RatingKey(_clanids[own]), out int rating) || !room.TryGet(RatingKey(_clanids[1 - own]), out int other)) return stats;
        var after = calcRating(rating, other, battle.teamScore[own] - battle.teamScore[1 - own]);
        stats.customProps = [after, after - rating];
        SendClanWarEnd(room);
        return stats;
    }

    void SendClanWarEnd(Room room)
    {
        var fields = Result();
        (fields["room"], fields["clanid"]) = (room.Name, $"{_warId}");
        Zolt.GPS?.Request((int)ServerRequestCode.ClanWar, fields, null);
    }

    /// <summary>The clans and what each has reached.</summary>
    public Dictionary<string, string> Result()
    {
        var fields = Clans();
        (fields["s0"], fields["s1"]) = ($"{battle.teamScore[Red]}", $"{battle.teamScore[Blue]}");
        return fields;
    }

    /// <summary>What becomes of a clan's rating; the game server reckons the same.</summary>
    /// <param name="Ra">The clan's own before the war, and <paramref name="Rb"/> the other's.</param>
    /// <param name="lsa">Points ahead.</param>
    public static int calcRating(int Ra, int Rb, int lsa)
    {
        var result = (Math.Sign(lsa) + 1) / 2f;
        var expected = 1 / (MathF.Pow(10, (Rb - Ra) / Tenfold) + 1);
        return (int)MathF.Round(Ra + MostGain * (result - expected));
    }
}
