namespace Vantor.Game;

partial class OnlineManager
{
    /// <summary>A room as the lobby lists it.</summary>
    public sealed record RoomsInfo
    {
        public string name { get; init; } = "";
        public SubGameType roomType { get; init; }
        public GameType gameType { get; init; }

        /// <summary>Of who made it.</summary>
        public int roomLevel { get; init; }

        public int roomRating { get; init; }

        /// <summary>None before its battle begins.</summary>
        public long roomMapNumber { get; init; } = ObjectsHolderScript.TempMap.NoMap;

        /// <summary>Empty lets everybody in.</summary>
        public string roomPassword { get; init; } = "";

        public int players { get; init; }
        public int maxPlayers { get; init; }
        public bool isOpen { get; init; }

        /// <summary>Its battle never begins.</summary>
        public bool isAvoided { get; init; }

        /// <summary>The player himself is among those that seats are kept for.</summary>
        public bool invited { get; init; }

        /// <summary>Who invites him, as that one calls himself.</summary>
        public string inviter { get; init; } = "";

        /// <summary>The numbers of his friends in it, as far as the game knows them.</summary>
        public int[] friendsIds { get; init; } = [];

        /// <summary>Some friend is there, known by number or not.</summary>
        public bool gameWithFriends { get; init; }

        /// <summary>Who made it, as far as he has given it his name.</summary>
        public string Owner => RoomPlayers.Plain(RoomName.Read(name).Rest);

        /// <summary>What a list calls it.</summary>
        public string Title => Owner is { Length: > 0 } owner ? owner
            : Zolt.OH?.findMapInfo(roomMapNumber) is { } map ? Localize.buildinMapName.ElementAtOrDefault(map.Id) ?? map.name
            : Localize.onl_unknown_map;

        /// <summary>The invited come in without it: nobody has told them.</summary>
        public bool AsksForPassword => roomPassword.Length > 0 && !invited;

        public bool IsFull => maxPlayers > 0 && players >= maxPlayers;
    }
}
