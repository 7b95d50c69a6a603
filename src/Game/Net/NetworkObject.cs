using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>The battle's call hub: carries what belongs to the battle as a whole, and not to one object of it, to the other clients.</summary>
/// <remarks>Calls are never kept for players who come later: they read the room's properties, or ask the master.</remarks>
public sealed partial class NetworkObject(BattleControllerScript battle)
{
    /// <summary>Room events: a call, and the places at which the bots of a battle royale begin.</summary>
    public const byte RPCEVENT = 2, SYNCHRON_POS_BOtS = 3;

    const float BetweenAnswers = 1;

    /// <summary>What can be called. A call travels by its place here, so nothing ever moves.</summary>
    static readonly string[] calls =
    [
        "_SyncZone", "_Vote", "_SpawnMonster", nameof(_ChangeDominatingPointState), nameof(_ChangeFlagState), nameof(_FlagCaptured), nameof(_RequestToRespawnMonster),
        nameof(_OrderToCreateMonster), nameof(_MonsterAlifeYet), nameof(_MonsterDead), nameof(_RequestToRespawnTransport), nameof(_TransportAlifeYet),
        nameof(_TransportDead),
        nameof(_SendMeGameParams), nameof(_SendGameParams_Teams), nameof(_SendGameParams), nameof(_ChangeTeamScore), nameof(_SendMissionParams),
        nameof(_KickPlayer), nameof(_RoundRestart), nameof(_SendNetMessage), nameof(_SendClanWarEnd), "_MakeBot", nameof(_FlagLies),
    ];

    /// <summary>
    /// Calls it on the clients that are meant. Offline it runs here alone, and never for <see cref="Receivers.Others"/>.
    /// </summary>
    void Call(string name, Receivers to, params object?[] arguments)
    {
        if (!Net.Client.InRoom)
        {
            if (to != Receivers.Others) Run(name, arguments, PMI.Def);
            return;
        }
        // An event for all comes back to the sender in the relay's order; a plain call runs here at once.
        var inOrder = to == Receivers.AllInOrder;
        Net.Client.Raise(RPCEVENT, Pack(name, arguments), inOrder ? Receivers.All : Receivers.Others);
        if (to != Receivers.Others && !inOrder) Run(name, arguments, PMI.Def);
    }

    void Call(string name, Player to, params object?[] arguments)
    {
        if (to.IsLocal) Run(name, arguments, PMI.Def);
        else Net.Client.Raise(RPCEVENT, Pack(name, arguments), targets: [to.ActorNumber]);
    }

    /// <summary>When each account was last answered what.</summary>
    readonly Allowances<(string Account, string Question, int Thing)> answered = new();

    /// <summary>
    /// Nobody is answered the same question more than once a second, however often he comes anew: he would have this client thrown out for talking
    /// too much.
    /// </summary>
    /// <param name="thing">The number of what he asks about, if there are several.</param>
    public bool MayAnswer(Player? asker, string question, int thing = 0) =>
        asker is not { IsLocal: false } || answered.Allows((asker.UserId, question, thing), Time.Real, BetweenAnswers);

    static object?[] Pack(string name, object?[] arguments) => [Array.IndexOf(calls, name), arguments];

    /// <summary>Runs what another client called, if it is one of the calls and its arguments fit.</summary>
    public void ExecuteRpc(object? content, int sender)
    {
        if (content is not (object?[] and [int number, object?[] arguments]) || number < 0 || number >= calls.Length)
        {
            Net.Complain($"Room: player {sender} called nothing that a battle knows.");
            return;
        }
        if (states.Contains(calls[number])) heardStates++;
        Run(calls[number], arguments, PMI.Def with { Sender = Net.Client.PlayerByActor(sender) });
    }

    void Run(string name, object?[] arguments, MessageInfo info)
    {
        if (!RoomMessages.Call(this, name, arguments, info)) Net.Complain($"Room: {info.Sender} called {name} with {arguments.Length} values.");
    }

    /// <summary>The message comes from the master, or from whoever was asked in his place.</summary>
    bool IsFromWitness(MessageInfo info) => IsFromMaster(info) || info.Sender is { IsLocal: false } sender && sender == addressee;

    static bool IsFromMaster(MessageInfo info) => info.Sender is { } sender && sender == Net.Client.Master;

    /// <summary>The message comes from this client itself, or from the master, in a game that masters lead.</summary>
    public bool IsOrder(MessageInfo info) => info.Sender is { IsLocal: true } || IsFromMaster(info) && battle.gameTypeController is { isLedByMaster: true };
}
