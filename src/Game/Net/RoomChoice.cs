namespace Vantor.Game;

/// <summary>Finds the room in the lobby's list that suits a player: of his game, open to him, and of about his strength.</summary>
public sealed class RoomChoice(GameType type, GameParamsScript profile)
{
    const int FirstDistance = 300, MostSteps = 5;

    /// <summary>Rooms that turned him away, so that he doesn't knock there again and again.</summary>
    readonly HashSet<string> closedToHim = [];

    public void Avoid(string room) => closedToHim.Add(room);

    /// <param name="step">From 1 on; with each one he is less particular.</param>
    /// <param name="others">If none is found: there are some for a later step.</param>
    public OnlineManager.RoomsInfo? Find(IEnumerable<OnlineManager.RoomsInfo> rooms, int step, out bool others)
    {
        var suitable = rooms.Where(Suits).ToArray();
        others = suitable.Length > 0;
        return Array.Find(suitable, room => !profile.useMatchMake || DistanceTo(room) < FirstDistance * Math.Min(step, MostSteps));
    }

    bool Suits(OnlineManager.RoomsInfo room) =>
        room is { isOpen: true, isAvoided: false, roomPassword: "", roomType: not SubGameType.closed } && room.gameType == type
        && (room.maxPlayers == 0 || room.players < room.maxPlayers)
        && (room.roomMapNumber == ObjectsHolderScript.TempMap.NoMap || Zolt.OH?.findMapInfo(room.roomMapNumber)?.Allows(type) == true)
        && (!profile.useMatchMake || DistanceTo(room) <= WidestDistance(profile.playerRating, profile.maximumRatingDist))
        && (!GameRules.Of(type).PartsByRating || Admits(room.roomRating))
        && !closedToHim.Contains(room.name);

    int DistanceTo(OnlineManager.RoomsInfo room) => Math.Abs(room.roomRating - profile.playerRating);

    /// <summary>The distance of ratings up to which players still meet: the best have few of their kind, and look farther.</summary>
    public static int WidestDistance(int rating, int usual)
    {
        usual = Math.Max(1, usual);
        var times = rating / usual;
        return times <= 2 ? usual : times * usual / 2;
    }

    /// <summary>Whether players of his group are let into rooms of that rating.</summary>
    bool Admits(int roomRating)
    {
        var groups = profile.allowedRatingsList.ElementAtOrDefault((int)profile.rankGroupForRating(roomRating) - 1);
        return (groups >> (int)profile.playerRankGroup - 1 & 1) == 1;
    }
}
