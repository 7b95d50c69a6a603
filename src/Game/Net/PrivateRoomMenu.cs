using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>
/// The lobby of a room whose battle has not begun: who is there, and how long it still takes. The room's master chooses the map and
/// counts down once enough players have come; naming the map to the room starts the battle for all.
/// </summary>
public class PrivateRoomMenu : Component
{
    const int UsualPlayers = 2;
    const float UsualWaitTime = 30;

    /// <summary>The room's property with the moment at which the battle begins; without it nothing is counted down.</summary>
    const string Deadline = "waitTime";

    public required RowList list;

    /// <summary>A player's row: his "name", his "rating" and the badge of its "league", and "own" to mark the one at this machine.</summary>
    public required Template rowPrefab;

    /// <summary>What is played, and where.</summary>
    public required Label title;

    public required Label playersCount, timerLabel;

    int _waitCountPlayer = UsualPlayers, mapIndex = -1;
    float maxWaitTime = UsualWaitTime;

    protected override void OnCreate() => Net.AddTarget(Object);
    protected override void OnDestroy() => Net.RemoveTarget(Object);

    protected override void OnStart()
    {
        Zolt.OH?.EndLoading();
        if (Net.Client.Room is not { } room) return;
        ChooseLimits();
        TakeChanges(room.Properties);
        if (Net.Client.IsMaster) SelectMap(room);
        ShowPlayers();
        Zolt.SS?.require("Assets2");                     // the badges
    }

    /// <summary>How many players a countdown needs, and how long it lasts.</summary>
    void ChooseLimits()
    {
        if (Zolt.OH?.tempMap is not { } battle || Zolt.GPS is not { } profile) return;
        if (Net.Client.OfflineMode) (_waitCountPlayer, maxWaitTime) = (1, 0);            // nobody else can come
        else if (battle.privateRoom) maxWaitTime = 0;
        else if (battle.GameType == GameType.survival)
            (_waitCountPlayer, maxWaitTime) = (profile.minPlayersToStartSurvival, profile.waitTimeToStartSurvival);
        else if (profile.waitTimeToStart >= 1) (_waitCountPlayer, maxWaitTime) = (profile.minPlayersToStart, profile.waitTimeToStart);
    }

    void SelectMap(Room room)
    {
        if (mapIndex >= 0 || Zolt.OH is not { tempMap: { } battle } application) return;
        var maps = application.findMaps(battle.GameType, battle.SubGameType == SubGameType.botpve);
        if (maps.Length > 0) room.Write("_m", maps[Random.Shared.Next(maps.Length)].Id);
        else Log.Error("No Maps!");
    }

    protected override void OnUpdate()
    {
        if (!Input.Typing && Input.Pressed(Key.Escape))
        {
            onBack();
            return;
        }
        if (Net.Client.Room is not { } room) return;
        if (Net.Client.IsMaster && ObjectsHolderScript.MapOf(room) == ObjectsHolderScript.TempMap.NoMap) Autostart(room);
        timerLabel.Text = SecondsLeft(room) is { } left
            ? $"{Localize.ui_game_will_start} {Math.Max(0, MathF.Ceiling(left))}"
            : Localize.ui_competwaitplayers;
    }

    static float? SecondsLeft(Room room) => room.TryGet(Deadline, out float deadline) ? deadline - (float)Net.Client.ServerTime : null;

    void Autostart(Room room)
    {
        var players = Net.Client.Players.Count;
        var left = SecondsLeft(room);
        if (players < _waitCountPlayer)
        {
            if (left is not null) room.Write(Deadline, null);
        }
        else if (left <= 0 || players == room.MaxPlayers) onPlay(room);
        else if (left is null) room.Write(Deadline, (float)Net.Client.ServerTime + maxWaitTime);
    }

    void onPlay(Room room)
    {
        if (mapIndex >= 0) room.Write(new PropertyTable { ["m"] = (long)mapIndex, [Deadline] = null });
    }

    public void onBack() => Zolt.OH?.LeaveToMenu();

    // ---- what the room tells ----

    void OnRoomProperties(PropertyTable changes)
    {
        TakeChanges(changes);
        if (changes.ContainsKey("m")) Zolt.OH?.StartGameLevel();
    }

    void TakeChanges(IReadOnlyDictionary<string, object?> changes)
    {
        if (changes.TryGetValue("_m", out var map) && map is int chosen && Zolt.OH?.findMapInfo(chosen) is { } next)
        {
            mapIndex = chosen;
            Zolt.SS?.downloadMap(next.sceneName);        // while all wait
        }
        ShowTitle();
    }

    void onAssetsLoaded(int bundle) => ShowPlayers();
    void OnPlayerJoined(Player player) => ShowPlayers();
    void OnPlayerLeft(Player player) => ShowPlayers();
    void OnPlayerProperties(PlayerChange change) => ShowPlayers();

    void OnMasterChanged(Player master)
    {
        if (master.IsLocal && Net.Client.Room is { } room) SelectMap(room);
    }

    void OnLinkLost() => onBack();

    // ---- what is shown ----

    void OnLocalize() => ShowTitle();

    void ShowTitle()
    {
        var type = (int)(Zolt.OH?.tempMap?.GameType ?? GameType.none);
        var names = new[] { Localize.gameTypeStr.ElementAtOrDefault(type), Localize.buildinMapName.ElementAtOrDefault(mapIndex) };
        title.Text = string.Join("  -  ", names.Where(name => !string.IsNullOrEmpty(name)));
    }

    void ShowPlayers()
    {
        var players = Net.Client.Players;
        playersCount.Text = Net.Client.Room is { MaxPlayers: > 0 } room ? $"{players.Count}/{room.MaxPlayers}" : $"{players.Count}";
        list.Fill(rowPrefab, players, (row, player) =>
        {
            row.Child("name")?.Get<Label>()?.Text = Markup.Strip(player.TryGet("nickname", out string? nickname) ? nickname : player.Name);
            player.TryGet("r0", out short rating);
            row.Child("rating")?.Get<Label>()?.Text = $"{rating}";
            row.Child("league")?.Get<Picture>()?.Texture = Zolt.RM.ligaTexForRating(rating);
            row.Child("own")?.ActiveSelf = player.IsLocal;
        });
    }
}
