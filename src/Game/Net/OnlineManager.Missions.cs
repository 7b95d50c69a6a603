namespace Vantor.Game;

// Missions, and battles for the sake of a task.
partial class OnlineManager
{
    /// <summary>Leads into a mission: at once where it is played alone, or else to others who play it already.</summary>
    public void PlayMission(MissionDesc mission)
    {
        if (!mission.enabled || Zolt.OH is not { } application) return;
        if (!mission.offline)
        {
            StartProcess(JoinOrMake(room => room.gameType == GameType.mission && room.roomMapNumber == -mission.id && room.roomPassword.Length == 0, () => RoomFor(mission)), true);
            return;
        }
        application.BeginLoading();
        SetPlayerCustomProps();
        Create(RoomFor(mission));
    }

    /// <summary>
    /// Leads into a battle that counts for the task: against players where it asks for victims among them, otherwise against monsters.
    /// </summary>
    public void PlayTask(TaskDesc task)
    {
        var wanted = task.type == TaskType.killNPlayers ? GameType.shooter : GameType.survival;
        Run(JoinOrMake(room => room.gameType == wanted && room.roomPassword.Length == 0, wanted == GameType.shooter ? NewBattle : () => RoomFor(MissionBox.RandomMission())));
    }

    static RoomCreateOptions RoomFor(MissionDesc mission) => new() { newGameType = GameType.mission, newGameMap = -mission.id, offline = mission.offline };

    static RoomCreateOptions NewBattle() => new()
    {
        newGameType = GameType.shooter,
        newGameMap = Zolt.OH?.randomMap(GameType.shooter) ?? ObjectsHolderScript.TempMap.NoMap,
    };
}
