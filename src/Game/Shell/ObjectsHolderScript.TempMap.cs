namespace Vantor.Game;

partial class ObjectsHolderScript
{
    /// <summary>The battle that is being entered or played.</summary>
    public sealed class TempMap
    {
        /// <summary>No map has been chosen yet.</summary>
        public const long NoMap = long.MaxValue;

        /// <summary>A built-in map's number, or a mission's below 0.</summary>
        public long Id = NoMap;

        public GameType GameType;
        public SubGameType SubGameType;
        public bool privateRoom;
        public string? roomName;

        /// <summary>The scene, and the data that it builds its world from.</summary>
        public string? mapName;

        public int missionId;
        public MissionType missionType;
        public int[]? missionConfig;

        /// <summary>How many battles in a row the room has left before the player had entered them.</summary>
        public int Missed;

        /// <summary>How the battle ended.</summary>
        public EndGameStats endGameStats;
    }
}
