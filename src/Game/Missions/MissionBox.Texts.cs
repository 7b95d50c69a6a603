namespace Vantor.Game;

// What a mission asks for, in words.
partial class MissionBox
{
    const int Minute = 60;

    public static string GetMissionDesc(MissionDesc mission) => GetMissionDesc(mission.type, mission.config);

    public static string GetMissionDesc(MissionType type, int[]? config)
    {
        var goal = Localize.MissionType.ElementAtOrDefault((int)type) ?? "";
        var (first, second) = config is [var one, var other, ..] ? (one, other) : (0, 0);
        return type switch
        {
            MissionType.holdNSeconds => string.Format(goal, formatTime(second)),
            MissionType.killNMonsters => string.Format(goal, first, Monsters(first)),
            MissionType.findNitemsInMSeconds => string.Format(goal, "", formatTime(second)),
            MissionType.killNMonstersInMSeconds => string.Format(goal, first, Monsters(first), formatTime(second)),
            MissionType.survival => string.Format(goal, second),
            _ => goal,
        };
    }

    /// <summary>Whole minutes above one, else seconds.</summary>
    public static string formatTime(int seconds) => seconds > Minute
        ? $"{seconds / Minute} {Noun(seconds / Minute, Localize.minutu, Localize.minuty, Localize.minutes)} "
        : $"{seconds} {Noun(seconds, Localize.secondu, Localize.secondy, Localize.seconds)} ";

    internal static string Monsters(int count) => Noun(count, Localize.monstra, Localize.monstra, Localize.monsters);

    /// <summary>Slavic languages count 1, then 2 to 4, then the rest, by the last digit.</summary>
    internal static string Noun(int count, string one, string few, string many) => calcNameIndex(count) switch { 1 => one, 2 or 3 or 4 => few, _ => many };

    public static int calcNameIndex(int count) => count is >= 10 and <= 20 ? 0 : count % 10;
}
