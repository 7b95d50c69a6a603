using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// The clock and the scores. Only a team's score may be changed by everybody.
partial class NetworkObject
{
    /// <summary>Seconds in which the master's answer comes, and after it what else he has just said.</summary>
    const float ToAnswer = 10, AfterAnswer = 3;

    /// <summary>Points that one word brings: a victim is one, and only the master counts what a side holds.</summary>
    const int Victim = 1, MostHeld = 10;

    /// <summary>A client steers a battle's avatars at most, and each of them is away for some seconds after it has brought a point.</summary>
    const float SecondsToPoint = 0.4f, MostAtOnce = 5;

    /// <summary>Until when each player has spoken for.</summary>
    readonly Dictionary<Player, float> told = [];

    /// <summary>When the master was asked how the battle stands, and until when his word counts.</summary>
    float asked, heardUntil;

    /// <summary>They came between two rounds, and are answered when the next begins.</summary>
    readonly List<Player> late = [];

    int SecondsLeft => battle.gameEndTime - (int)Time.Real;

    /// <summary>The mode reads what the room's properties say of the battle.</summary>
    public void UpdateState()
    {
        if (Net.Client.Room is { } room) battle.gameTypeController?.UpdateState(room.Properties);
    }

    /// <summary>Who comes into a running battle asks the master how it stands.</summary>
    public void SendMeGameParams()
    {
        if (Net.Client is not { InRoom: true, IsMaster: false, Master: { } master }) return;
        (asked, heardUntil) = (Time.Real, float.PositiveInfinity);
        Call(nameof(_SendMeGameParams), master);
    }

    /// <summary>The last master may have gone without an answer.</summary>
    public void AskNewMaster()
    {
        if (float.IsInfinity(heardUntil)) SendMeGameParams();
    }

    /// <summary>The master tells the others how long it lasts.</summary>
    public void SendNewGameParams() => Call(nameof(_SendGameParams), Receivers.Others, (float)SecondsLeft);

    /// <summary>The battle ends in so many seconds, for all.</summary>
    public void SendNewGameParams(float timeLeft)
    {
        Call(nameof(_SendGameParams), Receivers.Others, timeLeft);
        battle.gameEndTime = (int)(Time.Real + timeLeft);
    }

    public void ChangeTeamScore(int delta, int team) => Call(nameof(_ChangeTeamScore), Receivers.AllInOrder, delta, team);

    /// <summary>The master of a mission tells who comes later for how long it has been going on.</summary>
    public void SendMissionParams(float gone) => Call(nameof(_SendMissionParams), Receivers.All, gone);

    [RoomMessage] void _SendMissionParams(float gone, MessageInfo info)
    {
        if (battle.gameType == GameType.mission && IsOrder(info) && gone >= 0 && gone <= battle._gameMaxTime) battle.MissionSetParams(gone);
    }

    [RoomMessage] void _SendMeGameParams(MessageInfo info)
    {
        if (info.Sender is not { } asker || !Net.Client.IsMaster) return;
        if (battle.gameTypeController is RoundGameType { IsPause: true }) late.Add(asker);
        else Answer(asker);
    }

    public void AnswerLate()
    {
        if (Net.Client.IsMaster) late.ForEach(Answer);
        late.Clear();
    }

    void Answer(Player asker)
    {
        if (SecondsLeft < 1 || battle.gameProcess is not (BattleControllerScript.GameProcess.start or BattleControllerScript.GameProcess.game))
        {
            Log.Info($"{asker} comes when the battle is over.");
            return;
        }
        if (MayAnswer(asker, nameof(_SendMeGameParams))) TellHowItStands(asker);
    }

    void TellHowItStands(Player asker)
    {
        battle.gameTypeController?.TellLate(asker, this);
        var score = battle.teamScore;
        if (battle.gameMode == GameMode.teams)
            Call(nameof(_SendGameParams_Teams), asker, score[0], score[1], score[2], score[3], (float)SecondsLeft);
        else Call(nameof(_SendGameParams), asker, (float)SecondsLeft);
        FollowAnswer(asker);
    }

    [RoomMessage] void _SendGameParams_Teams(int red, int blue, int green, int yellow, float timeLeft, MessageInfo info)
    {
        if (!IsDue(timeLeft, info)) return;
        (battle.teamScore[0], battle.teamScore[1]) = (red, blue);
        _SendGameParams(timeLeft, info);
    }

    [RoomMessage] void _SendGameParams(float timeLeft, MessageInfo info)
    {
        if (!IsDue(timeLeft, info)) return;
        battle.gameEndTime = (int)(Time.Real + timeLeft);
        heardUntil = Math.Min(heardUntil, Time.Real + AfterAnswer);
    }

    /// <summary>Who has asked is answered soon, unless the master is still on his way: then he begins later, and has more time left.</summary>
    bool IsDue(float timeLeft, MessageInfo info)
    {
        if (!IsFromMaster(info) || !(timeLeft >= 0 && timeLeft <= battle._gameMaxTime)) return false;
        return IsOrder(info) || Time.Real < heardUntil && (Time.Real < asked + ToAnswer || timeLeft >= SecondsLeft);
    }

    [RoomMessage] void _ChangeTeamScore(int delta, int team, MessageInfo info)
    {
        var fromMaster = IsOrder(info) || IsAnswer(info);
        if (!fromMaster && battle.gameTypeController is not TeamShooterController) return;          // elsewhere victims are no points
        var most = fromMaster ? MostHeld : Victim;
        if (team < 0 || team >= battle.teamScore.Length || delta < -most || delta > most) return;
        if (MayScore(info.Sender)) battle.teamScore[team] += delta;
    }

    /// <summary>Nobody decides a battle by saying so again and again.</summary>
    bool MayScore(Player? teller)
    {
        if (teller is null or { IsLocal: true }) return true;
        var next = Math.Max(told.GetValueOrDefault(teller), Time.Now) + SecondsToPoint;
        if (next > Time.Now + MostAtOnce) return false;
        told[teller] = next;
        return true;
    }
}
