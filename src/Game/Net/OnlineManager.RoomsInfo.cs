namespace Vantor.Game;

partial class OnlineManager
{
    /// <summary>A room as the lobby lists it.</summary>
    public sealed record RoomsInfo
    {
        public string name { get; init; } = "";
        public SubGameType roomType { get; init; }
        public GameType gameType { get; init; }

        /// <summary>The level of the player who made it.</summary>
        public int roomLevel { get; init; }

        public int roomRating { get; init; }

        /// <summary>The number of the map that is played; none before the battle begins.</summary>
        public long roomMapNumber { get; init; } = ObjectsHolderScript.TempMap.NoMap;

        /// <summary>Empty lets everybody in. Of another one the lobby shows only that there is one: the player has to fill it in.</summary>
        public string roomPassword { get; init; } = "";

        public int players { get; init; }
        public int maxPlayers { get; init; }
        public bool isOpen { get; init; }

        /// <summary>The room's battle never begins, so nobody is led there.</summary>
        public bool isAvoided { get; init; }

        /// <summary>The player himself is among those that seats are kept for.</summary>
        public bool invited { get; init; }

        /// <summary>The name of the player who invites him.</summary>
        public string inviter { get; init; } = "";

        /// <summary>The numbers of his friends in it, as far as the game knows them.</summary>
        public int[] friendsIds { get; init; } = [];

        /// <summary>The numbers of those in it whom he knows only from the page of a clan.</summary>
        public int[] matesIds { get; init; } = [];

        /// <summary>A friend or a member of a known clan is there.</summary>
        public bool gameWithFriends => friendsIds.Length + matesIds.Length > 0;

        /// <summary>The name of the player who made it, if the room bears one.</summary>
        public string Owner => RoomPlayers.Plain(RoomName.Read(name).Rest);

        /// <summary>What a list calls it.</summary>
        public string Title => Owner is { Length: > 0 } owner ? owner
            : Zolt.OH?.findMapInfo(roomMapNumber) is { } map ? Localize.buildinMapName.ElementAtOrDefault(map.Id) ?? map.name
            : Localize.onl_unknown_map;

        /// <summary>The player would have to type the password. Invited players needn't: nobody has told it to them.</summary>
        public bool AsksForPassword => roomPassword.Length > 0 && !invited;

        public bool IsFull => maxPlayers > 0 && players >= maxPlayers;
    }
}
