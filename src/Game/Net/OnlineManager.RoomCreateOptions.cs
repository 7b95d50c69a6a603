namespace Vantor.Game;

partial class OnlineManager
{
    /// <summary>What a room is to be like, unless somebody has made it already.</summary>
    public sealed record RoomCreateOptions
    {
        /// <summary>The name of the room; without one it gets a new name.</summary>
        public string? roomName { get; init; }

        public GameType newGameType { get; init; }

        /// <summary>A built-in map, less than 0 for a mission, or <see cref="ObjectsHolderScript.TempMap.NoMap"/>: its lobby chooses one.</summary>
        public long newGameMap { get; init; } = ObjectsHolderScript.TempMap.NoMap;

        /// <summary>The one that its lobby begins with, unless it is to choose one itself.</summary>
        public long lobbyMap { get; init; } = ObjectsHolderScript.TempMap.NoMap;

        /// <summary>For this player alone, on his machine.</summary>
        public bool offline { get; init; }

        public string roomPassword { get; init; } = "";
        public SubGameType subGameType { get; init; }

        /// <summary>Seats for those who only watch, the one who makes the room first.</summary>
        public int numSpectator { get; init; }

        /// <summary>The numbers of the players that seats are kept for.</summary>
        public string[] ids { get; init; } = [];

        /// <summary>The numbers of the players who are asked to come, though no seat is kept for them.</summary>
        public string[] called { get; init; } = [];

        /// <summary>The two clans whose war it is.</summary>
        public int[] clans { get; init; } = [];

        public bool isVisible { get; init; } = true;
    }
}
