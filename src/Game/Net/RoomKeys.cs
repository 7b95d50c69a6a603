namespace Vantor.Game;

/// <summary>The properties of rooms and players, by the names under which all clients know them.</summary>
public static class RoomKeys
{
    // ---- rooms; the first four are seen in the lobby's list too ----

    /// <summary>The map's number (long): a built-in one, less than 0 for a mission; the largest number stands for none.</summary>
    public const string Map = "m";

    /// <summary>A text, or the numbers of the invited players with the password behind them.</summary>
    public const string Password = "pw";

    /// <summary>The median rating of the players (int).</summary>
    public const string Rating = "r";

    /// <summary>The name of the player who was the last to invite others.</summary>
    public const string Inviter = "inv";

    /// <summary>A mission's numbers (int[]).</summary>
    public const string MissionConfig = "mcfg";

    /// <summary>The user id of the one who watches instead of playing; he carries the same key as a mark.</summary>
    public const string Spectator = "spectator";

    /// <summary>When the battle begins, by the room's clock (float); absent while nothing is counted down.</summary>
    public const string Deadline = "waitTime";

    /// <summary>The map that the lobby has chosen (int), so that all can fetch it early.</summary>
    public const string NextMap = "_m";

    /// <summary>Seats that bots will take (int).</summary>
    public const string BotSeats = "@Ct";

    /// <summary>The two clans of a war, four characters each.</summary>
    public const string Clans = "cids";

    /// <summary>The number of a clan war at the game server (int), and with a clan's number behind it what that clan is worth (int).</summary>
    public const string War = "warid", ClanRating = "rc";

    /// <summary>What monsters do now (int), in which wave (int), how many of it are dead (int), and when the next one comes: so many
    /// seconds (float) after that time of the room (double).</summary>
    public const string WaveState = "state", Wave = "wave", MonstersKilled = "mkc", NextWave = "nextwave", WaveTold = "time";

    /// <summary>When all are set down in a battle royale, by the room's clock (double).</summary>
    public const string FreezeTime = "f_t";

    /// <summary>When the present round began, by the room's clock (double); absent in the first one.</summary>
    public const string RoundBegan = "r_t";

    /// <summary>The keys that only the master may write: they decide on the battle and on who takes part. "*" stands for any ending.</summary>
    public static string[] OfMaster =>
    [
        Map, Password, Rating, MissionConfig, Spectator, Deadline, NextMap, BotSeats, Clans, War, ClanRating + "*",
        WaveState, Wave, MonstersKilled, NextWave, WaveTold, FreezeTime, Inviter, RoundBegan,
    ];

    // ---- players and bots ----

    public const string Nickname = "nickname";
    public const string Platform = "sn";

    /// <summary>The level's index (short).</summary>
    public const string Level = "l";

    /// <summary>The player's own rating (short).</summary>
    public const string PlayerRating = "r0";

    /// <summary>The quick slots, as <see cref="GameParamsScript.FastInventarToBytes"/> writes them.</summary>
    public const string QuickSlots = "fi";

    /// <summary>Where he lands in a battle royale, in blocks from the middle of the world, and the point of the landing picture for it (Vector3).</summary>
    public const string LandingPlace = "sPos", LandingPoint = "point";

    public const string Signature = "sig";
    public const string Clan = "clan";
    public const string Squad = "sq";

    /// <summary>0 red, 1 blue (int).</summary>
    public const string Team = "t";

    public const string Points = "@p", Frags = "@f", Deaths = "@d", Kills = "@k";
    public const string MaxHealth = "hp";

    /// <summary>Where he lies and waits for a friend's help (Vector3).</summary>
    public const string Fallen = "fell";
    public const string Skin = "@s", Clothes = "@c";

    /// <summary>The code of the weapon in hand (long).</summary>
    public const string Weapon = "@w";

    /// <summary>The item in a bot's quick slot (int).</summary>
    public const string BotItem = "@i";

    /// <summary>When a player or a bot fell for good, by the room's clock (double).</summary>
    public const string FellAt = "@_d";
}
