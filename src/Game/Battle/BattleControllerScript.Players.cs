using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game;

// The table of everybody who takes part, players and bots.
partial class BattleControllerScript
{
    const float refreshPlayersTableDeltaTime = 2;
    const int Teams = 8;
    const float NewsTime = 5;

    /// <summary>The first place first. All clients find the same order.</summary>
    public PlayerInfo[] playersInfo = [];

    /// <summary>Now, and the most that there ever were in this battle.</summary>
    public int currentNumPlayers, maxNumPlayers;

    public int currentNumDeadPlayers;

    public readonly int[] playersInTeam = new int[Teams];

    /// <summary>The local player's row; without an avatar he is the last.</summary>
    public int currentPlaceIndex;

    /// <summary>Seconds of silence after which another's avatar is put out of sight.</summary>
    public float updatePlayerTimeout = 4;

    /// <summary>Everybody who was ever here; a player who comes back counts as a new one.</summary>
    readonly Dictionary<Player, PlayerInfo> _playersPool = [];

    /// <summary>People who left: bots take over their names.</summary>
    readonly List<PlayerInfo> _disconnected = [];

    float _lastRefreshPlayersTable;

    /// <summary>The local player's own row; he may have neither an avatar nor a number.</summary>
    public PlayerInfo? OwnRow => Array.Find(playersInfo, static entry => entry.pp.IsLocal);

    public void RebuildPlayersTable(bool always)
    {
        if (always || gameProcess != GameProcess.end && Net.Client.InRoom)
        {
            _lastRefreshPlayersTable = Time.Now;
            playersInfo = [.. Net.Client.Players.Where(static player => !RoomPlayers.Watches(player)).Concat(_bots.Values).Select(InternPlayer)];
            currentNumPlayers = playersInfo.Length;
            maxNumPlayers = Math.Max(maxNumPlayers, currentNumPlayers);
        }
        RefreshPlayersTable();
    }

    public PlayerInfo InternPlayer(Player player)
    {
        if (!_playersPool.TryGetValue(player, out var entry)) _playersPool[player] = entry = new PlayerInfo { pp = player };
        return entry;
    }

    /// <summary>Reads everybody anew and puts them in order.</summary>
    public void RefreshPlayersTable()
    {
        foreach (var entry in playersInfo) Refresh(entry);
        currentNumDeadPlayers = playersInfo.Count(static entry => entry.ps is { dead: true });
        Array.Clear(playersInTeam);
        foreach (var entry in playersInfo)
            if (entry.Team is >= 0 and < Teams) playersInTeam[entry.Team]++;
        playersInfo = [.. Ranked(playersInfo)];
        var own = Array.FindIndex(playersInfo, static entry => entry is { pp.IsLocal: true, ps: not null });
        currentPlaceIndex = own >= 0 ? own : Math.Max(0, playersInfo.Length - 1);
    }

    void Refresh(PlayerInfo entry)
    {
        var player = entry.pp;
        entry.ps = player.Tag is PlayerScript { IsAlive: true } known ? known : null;
        entry.Name = RoomPlayers.NameOf(player);
        entry.UID = Markup.Strip(player.Name);
        entry.serverId = TryConvert.ToInt32(player.UserId);
        if (entry.ps is not { } avatar)
        {
            entry.onlineId = -1;
            entry.Team = player.TryGet(RoomKeys.Team, out int team) ? team : -1;
            entry.Level = player.TryGet(RoomKeys.Level, out short level) ? level : 0;
            entry.rating = player.TryGet(RoomKeys.PlayerRating, out short rating) ? rating : 0;
            return;
        }
        entry.onlineId = avatar.onlineId;
        (entry.Frags, entry.Kills, entry.Deaths) = (avatar.frags, avatar.kills, avatar.deadTimes);
        (entry.Level, entry.rating, entry.Team) = (avatar.levelIndex, avatar.rating, avatar.team);
    }

    /// <summary>Puts the avatars out of sight of which nothing has been heard for too long.</summary>
    void ParkSilent()
    {
        foreach (var entry in playersInfo)
            if (entry.ps is { IsAlive: true, viewType: Pawn.Remote } avatar && avatar.lastUpdateTime < Time.Now - updatePlayerTimeout) avatar.ParkFarBelow();
    }

    /// <summary>The same account has come into the battle once more. The relay knows that; a name can be anybody's.</summary>
    static bool PlaysElsewhere(PlayerInfo entry) =>
        entry.ps.IsAlive && entry.pp is { IsLocal: false } and not RelayBotPlayer && entry.pp.UserId.Length > 0
        && entry.pp.UserId == Net.Client.LocalPlayer.UserId;

    /// <summary>The order of the table. All clients must find the same, so nothing counts that only one of them knows.</summary>
    IEnumerable<PlayerInfo> Ranked(PlayerInfo[] entries) => entries.OrderByDescending(rules.Merit)
        .ThenBy(static entry => entry.Deaths).ThenBy(static entry => entry.onlineId).ThenBy(static entry => entry.pp.ActorNumber);

    // ---- look-ups ----

    public PlayerScript? FindPlayerByPP(Player? player)
    {
        if (player is null) return null;
        if (player.IsLocal) return ps;
        if (player.Tag is PlayerScript known) return known;
        var avatar = Array.Find(playersInfo, entry => entry.ps?.owner == player)?.ps;
        if (avatar is not null) player.Tag = avatar;
        return avatar;
    }

    public PlayerScript? FindPlayerById(int onlineId) =>
        Array.Find(playersInfo, entry => entry.onlineId == onlineId)?.ps is { IsAlive: true } known ? known : Net.Find(onlineId)?.Object.Get<PlayerScript>();

    /// <summary>An avatar, a monster or a device.</summary>
    public Pawn? FindPawnById(int viewId) => Net.Find(viewId)?.Object.Get<Pawn>();

    // ---- coming and going ----

    /// <summary>The chat shows few lines at a time: each player may bring so many at once, and then one in so many seconds.</summary>
    const int MostAtOnce = 8;
    const float BetweenLines = 5;

    /// <summary>About as many letters fit into a line. What is longer counts as several.</summary>
    const int LineLength = 40;

    readonly Allowances<string> lines = new();

    /// <summary>When each account last spoke, and how many lines it has said without a pause before that.</summary>
    internal Dictionary<string, (float At, int Lines)> Spoken { get; } = [];

    /// <summary>Adds to the chat what a player says, unless he has filled it alone for a while.</summary>
    internal void AddWords(Player? speaker, string words)
    {
        if (speaker is not { IsLocal: false }) hud?.chat.Add(words);
        else AddFrom(speaker.UserId, words);
    }

    /// <summary>
    /// Tells of somebody who comes or goes, unless he does it all the time. All bots share one allowance: they make room for him, and come back.
    /// </summary>
    void TellOf(Player player, string what) => AddFrom(player is RelayBotPlayer ? "" : player.UserId, $"{InternPlayer(player).Name} {what}");

    void AddFrom(string account, string words)
    {
        if (lines.Allows(account, Time.Real, BetweenLines * (1 + words.Length / LineLength), early: (MostAtOnce - 1) * BetweenLines)) hud?.chat?.Add(words);
    }

    /// <summary>Bots that went out of sight with this client's link, by nickname. They play on, and are there again once it is mended.</summary>
    readonly HashSet<string> unseen = [];

    void OnPlayerJoined(Player player)
    {
        Log.Info($"New player: {player.UserId} {player.Name}");
        RebuildPlayersTable(true);
        if (!unseen.Remove(player.Name) && !rules.NeedsFullHouse) TellOf(player, Localize.player_joined);
    }

    void OnPlayerLeft(Player player)
    {
        var entry = InternPlayer(player);
        if (Net.Client.InRoom) TellOf(player, Localize.player_exit);
        else unseen.Add(player.Name);
        RebuildPlayersTable(false);
        if (player is not RelayBotPlayer)
        {
            _disconnected.Add(entry);
            ForgetLostBots();
        }
        gameTypeController?.PlayerDisconnected(player);
        if (IsLeftAlone) hud?.sm.ShowMessage(Localize.T("ui_no_foes_left"), Color.White, NewsTime);
    }

    /// <summary>Among friends no bot takes the place of the last foe, and the battle goes on until its time is over.</summary>
    bool IsLeftAlone => Zolt.OH is { tempMap.privateRoom: true } && gameMode != GameMode.cooperative && gameProcess == GameProcess.game && ps is { } own
        && !Array.Exists(playersInfo, entry => !entry.pp.IsLocal && (gameMode != GameMode.teams || entry.Team != own.team));

    void OnPlayerProperties(PlayerChange change)
    {
        RebuildPlayersTable(false);
        FindPlayerByPP(change.Player)?._ReadSynhronizePlayer(change.Changes);
    }
}
