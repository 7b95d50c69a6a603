namespace Vantor.Game;

// What a task asks for, in words.
partial class TaskBox
{
    const int Explosion = -3;

    /// <summary>Some have a sentence of their own, because what they ask for does not fit in with the others.</summary>
    public static string GetTaskDesc(TaskDesc task) => Localize.T($"StoryTaskDesc{task.id}", ByKind(task));

    static string ByKind(TaskDesc task)
    {
        var words = Localize.TaskType.ElementAtOrDefault((int)task.type) ?? "";
        var (first, second) = (Number(task, 0), Number(task, 1));
        return task.type switch
        {
            TaskType.gainBonus => string.Format(words, Localize.bonusName.ElementAtOrDefault(second)),
            TaskType.holdNSeconds => string.Format(words, MissionBox.formatTime(second)),
            TaskType.killNMonsters when second >= 0 => string.Format(words, first, $"{MissionBox.Monsters(first)} - {Localize.monsterName.ElementAtOrDefault(second)}"),
            TaskType.killNMonsters => string.Format(words, first, MissionBox.Monsters(first)),
            TaskType.killNPlayers => KillPlayers(task, words),
            TaskType.endBattle => string.Format(words, first),
            TaskType.killNMonstersInMSeconds => string.Format(words, first, MissionBox.Monsters(first), MissionBox.formatTime(second)),
            TaskType.buyWeapon => string.Format(words, Localize.weaponNames.ElementAtOrDefault(first)),
            TaskType.buyItem => string.Format(words, task.goal, MissionBox.Noun(task.goal, Localize.itema, Localize.itema, Localize.items), Localize.gameItemsNames.ElementAtOrDefault(first)),
            _ => words,
        };
    }

    static int Number(TaskDesc task, int place) => TryConvert.ToInt32(task.config.ElementAtOrDefault(place));

    static string KillPlayers(TaskDesc task, string words)
    {
        var family = task.config.ElementAtOrDefault(1) is string { Length: > 1 } code ? TryConvert.ToInt32(code[1..]) : -1;
        var weapon = family < 0 ? Number(task, 1) : -1;
        var byHead = Number(task, 2) >= 1;
        var sort = (byHead, family, weapon) switch
        {
            (true, >= 0, _) => SubTaskType.killHeadBy,
            (true, _, _) => SubTaskType.killHead,
            (_, >= 0, _) or (_, _, >= 0) => SubTaskType.killBy,
            (_, _, Explosion) => SubTaskType.killGren,
            _ => SubTaskType.kill,
        };
        if (sort == SubTaskType.kill) return string.Format(words, task.goal);
        return string.Format(Localize.DailyTask[(int)sort], family >= 0 ? FamilyName(family) : Localize.weaponNames.ElementAtOrDefault(weapon));
    }

    /// <summary>A part of a daily task.</summary>
    public static string GetTaskDesc(SubTaskDesc part) => string.Format(Localize.DailyTask.ElementAtOrDefault((int)part.type) ?? "", FamilyName(part.kind));

    static string FamilyName(int family) => Localize.T($"ui_wp{family}");
}
