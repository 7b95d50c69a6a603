using System.Collections;
using System.Globalization;
using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

// From one button into a battle: among bots at first, later into a room that suits the player, or one of his own.
partial class OnlineManager
{
    const string OtherRegions = "phr";

    /// <summary>The server's answer when it wants to be asked again in a moment.</summary>
    public const string AskAgain = "retry";

    const float BeforeAskingAgain = 3, BetweenPasses = 1, LongestSearch = 20;
    const int KeyNumbers = 64 * 64;

    RoomChoice? choice;
    GameType _gameType;

    /// <summary>Since when the player waits to be led somewhere. Rooms that turn him away make it no later.</summary>
    float searchesSince;

    /// <summary>Leads into a battle of that game type.</summary>
    public void QuickPlay(GameType gameType)
    {
        _gameType = gameType;
        choice = null;
        searchesSince = Time.Now;
        StartProcess(_NewMatchMake(), true);
    }

    void LookElsewhere()
    {
        choice?.Avoid(knockedAt);
        StartProcess(_NewMatchMake(), true);
    }

    /// <summary>The game server may name a room.</summary>
    IEnumerator _NewMatchMake()
    {
        if (Zolt.GPS is not { } profile || Zolt.SS is not { } server) yield break;
        if (GameRules.Of(_gameType).PartsByRating && profile.playerRating < profile.minimumRatingForOnline)
        {
            PlayAmongBots(_gameType);
            yield break;
        }
        Begin(Process.matchMake);
        yield return _Connect();
        var sub = GameRules.Of(_gameType).PartsByRating && profile.playerRating < profile.minimumRatingForPVP && profile.winBalance <= profile.minWinBalans
            ? SubGameType.botpve : SubGameType.auto;
        var question = new Dictionary<string, string>
        {
            ["key"] = encodeRoomName(ServerScript.GetServerCode(Chance.Next(KeyNumbers), 2), _gameType, sub),
            ["srv"] = $"{(int)PreferredRegion}",
            ["rank"] = $"{profile.playerRank}",
            ["gt"] = $"{(int)_gameType}",
            ["ov"] = gameVersion,
        };
        while (true)
        {
            var request = server.CoRequest((int)ServerRequestCode.MatchMake, question);
            yield return request;
            var answer = request.ans ?? "";
            if (answer == AskAgain) yield return new WaitSeconds(BeforeAskingAgain);
            else if (answer.StartsWith(OtherRegions, StringComparison.Ordinal)) yield return ChangeRegions(answer[OtherRegions.Length..]);
            else
            {
                yield return RoomIn(request.jdata) is { } name ? Enter(name, sub) : _MatchMake(profile);
                yield break;
            }
        }
    }

    /// <summary>The room that the server's answer names; none if it names none, or one that is avoided.</summary>
    static string? RoomIn(JsonNode? answer) =>
        answer is JsonArray { Count: > 0 } room && Json.Text(room[0]) is { Length: > 0 } name && !avoided.Contains(name) ? name : null;

    IEnumerator ChangeRegions(string mask)
    {
        if (int.TryParse(mask, NumberStyles.None, CultureInfo.InvariantCulture, out var regions)) Regions.Enabled = regions;
        Regions.Forget();
        popup.Object.ActiveSelf = false;                 // with it open, the end of the link would be the end of the search
        Net.Client.Disconnect();
        yield return null;
        yield return _Connect();
    }

    IEnumerator Enter(string roomName, SubGameType sub)
    {
        _gameType = RoomName.Read(roomName).Type;
        return _CreateRoom(new() { roomName = roomName, newGameType = _gameType, subGameType = sub, isVisible = false });
    }

    // ---- by the lobby's list ----

    /// <summary>Looks for people of the player's own strength first, and is less particular with every second.</summary>
    IEnumerator _MatchMake(GameParamsScript profile)
    {
        ZoltAnalytics.SendStat("matchMake");
        choice ??= new RoomChoice(_gameType, profile);
        for (var step = 1; Time.Now - searchesSince < LongestSearch; step++)
        {
            CreateRoomList();
            if (choice.Find(rooms, step, out var others) is { } room)
            {
                Log.Info($"Into the room \"{room.name}\" with {room.players} players");
                yield return _JoinRoom(room.name);
                yield break;
            }
            if (!others) break;
            yield return new WaitSeconds(BetweenPasses);
        }
        var sub = SubTypeOfOwn(profile);
        yield return _CreateRoom(new() { roomName = encodeRoomName(profile.playerName, _gameType, sub), newGameType = _gameType, subGameType = sub });
    }

    SubGameType SubTypeOfOwn(GameParamsScript profile) => GameRules.Of(_gameType) switch
    {
        { BotsFillSeats: false } => SubGameType.auto,
        { PartsByRating: true } when profile.playerRating < profile.minimumRatingForPVP => SubGameType.botpve,
        _ => SubGameType.botbalance,
    };

    // ---- among bots ----

    /// <summary>Leads into a battle among bots, on a small map if one suits the game type.</summary>
    void PlayAmongBots(GameType gameType)
    {
        if (Zolt.OH is not { } application) return;
        var maps = application.findMaps(gameType, botMode: true) is { Length: > 0 } small ? small : application.findMaps(gameType, botMode: false);
        if (maps.Length == 0)
        {
            Log.Error($"No map is for {gameType}.");
            return;
        }
        application.BeginLoading();
        SetPlayerCustomProps();
        createRoom(new() { gameType = gameType, roomType = SubGameType.botpve, roomMapNumber = Chance.OneOf(maps).Id }, offline: true);
    }
}
