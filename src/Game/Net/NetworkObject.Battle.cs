using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// The clock and the scores. Only a team's score may be changed by everybody.
partial class NetworkObject
{
    /// <summary>Seconds within which the master's answer counts, and after it seconds for whatever else he has just said.</summary>
    const float ToAnswer = 10, AfterAnswer = 3;

    /// <summary>The master's clock and everybody else's differ by so many seconds.</summary>
    const int ClockError = 3;

    /// <summary>
    /// The points that one message may bring: one for a victim, more in the master's answer, which has what others have just scored.
    /// </summary>
    const int Victim = 1, MostInAnswer = 10;

    /// <summary>More points than a side makes while somebody's link is broken and mended.</summary>
    const int MostInBreak = 50;

    /// <summary>How often the master's answer may bring points.</summary>
    const float SecondsToPoint = 0.4f, Early = 5;

    /// <summary>
    /// Seconds from one fall of an avatar to the next: it has to come back, nothing hurts it for a while, and then somebody must find it. So many
    /// of a client's may fall at once.
    /// </summary>
    const float SecondsToFall = 10, FallsAtOnce = 10;

    /// <summary>What a side is paid may come so much too early, if this client was busy.</summary>
    const float PayEarly = 15;

    /// <summary>
    /// How often each account may bring points to each side, by what was earned or answered, and by those who fell. Who comes again has no more.
    /// </summary>
    readonly Allowances<(string Account, int Team)> told = new(), fallen = new();

    /// <summary>How often each account takes something that lies about, by a key or by touching it.</summary>
    internal Allowances<(string Account, bool IsTouched)> Finds { get; } = new();

    /// <summary>When the master was asked how the battle stands, and until when his word counts.</summary>
    float asked, heardUntil;

    /// <summary>The master hasn't answered yet.</summary>
    public bool IsAsking => float.IsInfinity(heardUntil) && Time.Real < asked + ToAnswer;

    /// <summary>Players who asked between two rounds or while this client was loading. They are answered when the battle goes on here.</summary>
    readonly List<Player> late = [];

    /// <summary>The last master left while this client was loading: it leads a battle that others play already.</summary>
    public bool TookOver;

    /// <summary>The player who was asked how the battle stands.</summary>
    Player? addressee;

    /// <summary>
    /// The points of both sides when this client's link broke; none if it didn't know them, or where the master leads the rounds: he may have begun
    /// another one. Whoever leads the room by now could otherwise end the battle for a player who is back.
    /// </summary>
    (int Red, int Blue)? before;

    int SecondsLeft => battle.gameEndTime - (int)Time.Real;

    /// <summary>The mode reads what the room's properties say of the battle.</summary>
    public void UpdateState()
    {
        if (Net.Client.Room is { } room) battle.gameTypeController?.UpdateState(room.Properties);
    }

    /// <summary>Asks the master how the running battle stands.</summary>
    public void SendMeGameParams()
    {
        if (!Net.Client.InRoom || Witness is not { } witness) return;
        (asked, heardUntil, addressee) = (Time.Real, float.PositiveInfinity, witness);
        Call(nameof(_SendMeGameParams), witness);
    }

    /// <summary>
    /// The player who knows how the battle stands: the master, or somebody who plays already; nobody for a master who leads it from the
    /// beginning.
    /// </summary>
    public Player? Witness
    {
        get
        {
            if (!Net.Client.IsMaster) return Net.Client.Master;
            if (!TookOver) return null;
            return Net.Client.Players.FirstOrDefault(player => player is { IsLocal: false, IsInactive: false } && battle.FindPlayerByPP(player) is not null);
        }
    }

    /// <summary>It is this client's part to tell that player how the battle stands.</summary>
    static bool IsAsked(Player asker) => Net.Client.IsMaster || asker == Net.Client.Master;

    /// <summary>
    /// The link has broken: from now on others may score without this client. If it has had no answer since the last time, it knows no more than then.
    /// </summary>
    public void NoteBreak()
    {
        if (float.IsInfinity(heardUntil)) return;
        before = battle.gameTypeController is { isLedByMaster: true } ? null : (battle.teamScore[0], battle.teamScore[1]);
    }

    static int Possible(int points, int? before) => before is { } known ? Math.Clamp(points, known, known + MostInBreak) : Math.Max(0, points);

    /// <summary>Asks again as another master takes over: the last one may have gone without an answer.</summary>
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

    [RoomMessage(From.Master)]
    void _SendMissionParams(float gone)
    {
        if (battle.gameTypeController is MissionBase && gone >= 0 && gone <= battle._gameMaxTime) battle.MissionSetParams(gone);
    }

    [RoomMessage(From.Anyone)]
    void _SendMeGameParams(MessageInfo info)
    {
        if (info.Sender is not { } asker || !IsAsked(asker)) return;
        if (battle.gameTypeController is null or RoundGameType { IsPause: true }) late.Add(asker);
        else Answer(asker);
    }

    public void AnswerLate()
    {
        late.FindAll(static asker => IsAsked(asker) && Net.Client.PlayerByActor(asker.ActorNumber) is not null).ForEach(Answer);
        late.Clear();
    }

    void Answer(Player asker)
    {
        if (!MayAnswer(asker, nameof(_SendMeGameParams))) return;
        // A player whose link was broken when the battle was decided has an avatar here, and is told how it ended.
        if (battle.FindPlayerByPP(asker) is null
            && (SecondsLeft < 1 || battle.gameProcess is not (BattleControllerScript.GameProcess.start or BattleControllerScript.GameProcess.game)))
        {
            Log.Info($"{asker} comes when the battle is over.");
            return;
        }
        TellHowItStands(asker);
    }

    void TellHowItStands(Player asker)
    {
        battle.gameTypeController?.TellLate(asker, this);
        var (score, left) = (battle.teamScore, (float)Math.Max(0, SecondsLeft));
        if (battle.gameMode == GameMode.teams)
            Call(nameof(_SendGameParams_Teams), asker, score[0], score[1], score[2], score[3], left);
        else Call(nameof(_SendGameParams), asker, left);
        FollowAnswer(asker);
    }

    [RoomMessage(From.Anyone)]
    void _SendGameParams_Teams(int red, int blue, int green, int yellow, float timeLeft, MessageInfo info)
    {
        if (!IsDue(timeLeft, info)) return;
        (battle.teamScore[0], battle.teamScore[1]) = (Possible(red, before?.Red), Possible(blue, before?.Blue));
        _SendGameParams(timeLeft, info);
    }

    [RoomMessage(From.Anyone)]
    void _SendGameParams(float timeLeft, MessageInfo info)
    {
        if (!IsDue(timeLeft, info) && !MayOrder(timeLeft, info)) return;
        if (before is null) battle.gameEndTime = (int)(Time.Real + timeLeft);            // else the own clock has gone on
        heardUntil = Math.Min(heardUntil, Time.Real + AfterAnswer);
        if (Net.Client.IsMaster) AnswerLate();
    }

    /// <summary>
    /// The master answers this client's question. He does so soon, unless he was still loading the battle himself: then he begins later, and has
    /// more time left.
    /// </summary>
    bool IsDue(float timeLeft, MessageInfo info)
    {
        var isPossible = timeLeft >= 0 && timeLeft <= battle._gameMaxTime;
        var isAwaited = Time.Real < heardUntil && (Time.Real < asked + ToAnswer || timeLeft >= SecondsLeft);
        return isPossible && isAwaited && IsFromWitness(info);
    }

    /// <summary>The master may set the battle's clock right, and end it when it is decided, but not at will.</summary>
    bool MayOrder(float timeLeft, MessageInfo info) => IsOrder(info)
        && (MathF.Abs(timeLeft - SecondsLeft) <= ClockError || timeLeft == 0 && battle.gameTypeController?.IsDecided(ClockError) == true);

    [RoomMessage(From.Anyone)]
    void _ChangeTeamScore(int delta, int team, MessageInfo info)
    {
        var most = MostPoints(info);
        var least = IsAnswer(info) ? -most : 0;
        if (team < 0 || team >= battle.teamScore.Length || delta < least || delta > most) return;
        if (MayScore(info, team)) battle.teamScore[team] += delta;
    }

    /// <summary>Where victims are no points, only the master tells what a side has earned.</summary>
    int MostPoints(MessageInfo info) => info.Sender is { IsLocal: true } || IsAnswer(info) ? MostInAnswer
        : battle.gameTypeController is TeamShooterController ? Victim
        : IsOrder(info) ? battle.gameTypeController?.MostPay.Points ?? 0
        : 0;

    /// <summary>Whether the sender may bring that side a point now: nobody decides a battle by repeating himself.</summary>
    bool MayScore(MessageInfo info, int team)
    {
        if (info.Sender is not { IsLocal: false } teller) return true;
        if (battle.gameTypeController is TeamShooterController && !IsAnswer(info)) return HasVictim(teller, team) && MayFall(teller, team);
        var pay = battle.gameTypeController?.MostPay ?? default;
        var (seconds, early) = pay.Points == 0 || IsAnswer(info) ? (SecondsToPoint, Early) : (pay.Seconds, PayEarly);
        return told.Allows((teller.UserId, team), Time.Real, seconds, early);
    }

    /// <summary>His avatars fall no faster than those of a client can that runs its share of the bots.</summary>
    bool MayFall(Player teller, int team)
    {
        var every = SecondsToFall / battle.MostSteered;
        return fallen.Allows((teller.UserId, team), Time.Real, every, FallsAtOnce * every);
    }

    /// <summary>The point for a victim is told by who steers it, and each fall brings one.</summary>
    static bool HasVictim(Player teller, int team) =>
        Scenes.All<PlayerScript>().Any(avatar => avatar.view?.Owner == teller && avatar.team != team && avatar.BringsPoint());
}
