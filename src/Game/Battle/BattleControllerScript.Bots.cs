using System.Collections;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Bots take the seats that people leave free. There is no server for them: each client runs its share, and all work out the same shares.
partial class BattleControllerScript
{
    const string BotName = "bot@";
    const float BetweenPasses = 1;

    /// <summary>Every bot that this client knows, by nickname; also those that others run.</summary>
    readonly Dictionary<string, RelayBotPlayer> _bots = [];

    /// <summary>No bot is made or removed before.</summary>
    float botsTimeout;

    /// <summary>How many bots this client has made. They look for a target in turns.</summary>
    public int generalBotIndex;

    /// <summary>Bots take the free seats wherever people meet by chance, whatever the lobby has counted.</summary>
    public bool BotsFillSeats => rules.BotsFillSeats && Zolt.OH is not { tempMap.privateRoom: true };

    void BeginBots()
    {
        if (BotsFillSeats) Run(RunBots());
    }

    IEnumerator RunBots()
    {
        if (Net.Client.OfflineMode) yield return _SpawnBots0();
        while (true)
        {
            yield return new WaitSeconds(BetweenPasses);
            if (IsBalanceDue()) yield return BotBalance();
        }
    }

    // ---- who they are ----

    /// <summary>Registers a bot, and tells the room of it if it is run here.</summary>
    public void SyncBot(RelayBotPlayer bot)
    {
        var isNew = _bots.TryAdd(bot.Name, bot);
        _bots[bot.Name] = bot;
        if (Net.Client.Room is { } room)
        {
            if (IsOwn(bot)) room.Write(bot.Name, new PropertyTable(bot.Properties));
            else if (room.TryGet<PropertyTable>(bot.Name, out var known)) TakeNewsOf(bot, known);
        }
        if (isNew) OnPlayerJoined(bot);
    }

    static bool IsOwn(RelayBotPlayer bot) => bot.realOwner is { IsLocal: true };

    void TakeNewsOf(RelayBotPlayer bot, PropertyTable news)
    {
        if (IsOwn(bot)) return;                          // an own word that comes back may be older than the present one
        bot.Write(news);
        (bot.Tag as PlayerScript)?._ReadSynhronizePlayer(news);
    }

    /// <summary>Forgets a bot whose avatar has gone.</summary>
    public void DeleteBot(RelayBotPlayer bot)
    {
        if (!_bots.Remove(bot.Name)) return;
        if (!Scenes.Unloading) OnPlayerLeft(bot);
        if (IsOwn(bot)) Net.Client.Room?.Write(bot.Name, null);
    }

    /// <summary>The master clears up after clients that have gone for good.</summary>
    void ForgetLostBots()
    {
        if (Net.Client is not { IsMaster: true, Room: { } room }) return;
        var lost = room.Properties.Keys.Where(static key => key.StartsWith(BotName, StringComparison.Ordinal)
            && Net.Client.ObjectOf(TryConvert.ToInt32(key[BotName.Length..])) is null).ToArray();
        if (lost.Length > 0) room.Write(new PropertyTable(lost.Select(static key => KeyValuePair.Create<string, object?>(key, null))));
    }

    // ---- one more, one less ----

    public void SpawnBot(int team, string? name = null)
    {
        if (Zolt.GPS is not { } profile) return;
        var level = Math.Clamp(profile.playerLevelIndex + Chance.Next(-2, 2), 0, profile.levelMaxAvail);
        MakeAvatar(gameTypeController?.respawnPlaceForTeam(team) ?? default, [team, new PropertyTable
        {
            [RoomKeys.PlayerRating] = (short)profile.playerRating,
            [RoomKeys.Level] = (short)level,
            [RoomKeys.Nickname] = name ?? BotNames.Next(profile.botConfig, Numbers.playersMax, playersInfo),
        }]);
    }

    /// <summary>Somebody who left the side is replaced under his name.</summary>
    string? GetReplacementName(int team)
    {
        var gone = _disconnected.Find(entry => entry.Team == team);
        if (gone is not null) _disconnected.Remove(gone);
        return gone?.Name;
    }

    /// <summary>The side against the local player; 0 where there are none.</summary>
    public int DetectOppositeTeam() => gameMode != GameMode.teams ? 0
        : ps is { team: >= 0 } ? 1 - (ps.team & 1)
        : gameTypeController is TeamControllerBase sides ? 1 - (sides.DetectTeam() & 1)
        : 0;

    int SmallerTeam(int otherwise) => gameMode != GameMode.teams || playersInTeam[0] == playersInTeam[1] ? otherwise
        : playersInTeam[0] < playersInTeam[1] ? 0
        : 1;

    // ---- alone ----

    /// <summary>
    /// Brings the bots of a player who is alone, one after the other within the first seconds: the foes first, once he has chosen his side.
    /// </summary>
    IEnumerator _SpawnBots0()
    {
        while (!ps.IsAlive) yield return null;
        var count = Math.Min(Zolt.GPS?.botConfig.maxBotOflain ?? 0, Numbers.playersMax - 1);
        for (var i = 0; i < count && ps.IsAlive; i++)
        {
            SpawnBot(SmallerTeam(DetectOppositeTeam()));
            yield return new WaitSeconds(Chance.Between(0.1f, 0.5f));
        }
    }

    // ---- together ----

    bool TakesBots => gameTypeController is null or { TakesBots: true };

    bool IsBalanceDue() => ps.IsAlive && TakesBots && botsTimeout <= Time.Now && gameProcess == GameProcess.game && Net.Client.InRoom
        && gameTime > (Zolt.GPS?.botConfig.botBalanceDelay ?? 0);

    IEnumerator BotBalance()
    {
        // A player who is still loading may bring bots of his own, or come back to those that he had.
        if (Net.Client.Players.Any(player => player.IsInactive || !HasEntered(player))) yield return new WaitSeconds(BetweenPasses);
        if (!Net.Client.InRoom || !TakesBots) yield break;
        var own = _bots.Values.Where(IsOwn).ToArray();
        var before = Net.Client.Players.TakeWhile(static player => !player.IsLocal).Count(HasEntered);
        var missing = Share(before, Hosts, FreeSeats) - own.Length;
        if (missing < 0 || IsLopsided()) RemoveOne(own, missing < 0);
        for (; missing > 0 && Net.Client.InRoom && TakesBots; missing--)
        {
            var team = SmallerTeam(DetectOppositeTeam());
            SpawnBot(team, Net.Client.IsMaster ? GetReplacementName(team) : null);
            yield return new WaitSeconds(Chance.Between(0.1f, 0.3f));
        }
    }

    int Seats => Net.Client.OfflineMode ? Math.Min(Numbers.playersMax, 1 + (Zolt.GPS?.botConfig.maxBotOflain ?? 0)) : Numbers.playersMax;

    int FreeSeats => Math.Max(0, Seats - Net.Client.Players.Count);

    bool HasEntered(Player player) => player.IsLocal || InternPlayer(player).ps is not null;

    /// <summary>So many clients run bots. Whoever has a seat and never enters would else leave the battle without his share.</summary>
    int Hosts => Net.Client.Players.Count(HasEntered);

    /// <summary>The number of bots that a client runs. Players who came first run one more where the bots can't be shared out evenly.</summary>
    internal static int Share(int place, int hosts, int bots) => bots / hosts + (place < bots % hosts ? 1 : 0);

    /// <summary>So many avatars one client steers, where all run their share of the bots: its player's and those.</summary>
    public int MostSteered => BotsFillSeats ? 1 + Share(0, Hosts, FreeSeats) : 1;

    bool IsLopsided() => gameMode == GameMode.teams && Math.Abs(playersInTeam[0] - playersInTeam[1]) > 1;

    /// <summary>Removes a bot from the larger side. If only the sides are uneven, the client whose bot is the first there removes it.</summary>
    void RemoveOne(RelayBotPlayer[] own, bool tooMany)
    {
        var larger = 1 - SmallerTeam(0);
        var there = _bots.Values.Where(bot => gameMode != GameMode.teams || bot.Tag is PlayerScript avatar && avatar.team == larger);
        var first = tooMany ? LeastMissed(there.Where(IsOwn)) ?? LeastMissed(own) : there.MinBy(static bot => (bot.Tag as PlayerScript)?.onlineId);
        if (first is not null && IsOwn(first) && first.Tag is PlayerScript leaver) Net.Destroy(leaver.Object);
    }

    /// <summary>The bot that bears the name of a player who has come back, or else the one that has done least.</summary>
    RelayBotPlayer? LeastMissed(IEnumerable<RelayBotPlayer> bots)
    {
        var people = playersInfo.Where(static entry => entry.pp is not RelayBotPlayer).Select(static entry => entry.Name).ToHashSet();
        return bots.OrderBy(bot => people.Contains(RoomPlayers.NameOf(bot)) ? 0 : 1).ThenBy(static bot => (bot.Tag as PlayerScript)?.frags).FirstOrDefault();
    }
}
