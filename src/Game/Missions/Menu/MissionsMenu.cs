using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"missions_menu": all missions in their order, and beside them the chosen one.</summary>
public sealed class MissionsMenu : Component
{
    public const string PageName = "missions_menu";

    /// <summary>The number of the mission that was the next one when the player last looked.</summary>
    const string SeenKey = "missions.seen";

    public required MissionTab tab;
    public required RowList list;

    /// <summary>With a <see cref="MissionItem"/>.</summary>
    public required Template item;

    protected override void OnCreate() => tab.Changed.Add(this, nameof(ShowCurrent));

    /// <summary>Lights up while the next mission is one that the player hasn't seen here.</summary>
    public static void ShowMark()
    {
        var next = MissionBox.selectMission(MissionBox.selectMissionId());
        HotMarker.ToggleMark(PageName, next is { id: > 0, score: < 1 } && next.id != Prefs.Int(SeenKey));
    }

    protected override void OnEnable()
    {
        Prefs.Set(SeenKey, MissionBox.selectMission(MissionBox.selectMissionId()).id);
        ShowMark();
        MissionBox.updateMissions();
        Redraw();
        tab.Object.ActiveSelf = MissionBox.missions.Length > 0;
        if (tab.Object.ActiveSelf) tab.display(First());
    }

    /// <summary>The one that others play, or else the next that is not yet won.</summary>
    static int First()
    {
        var played = OnlineManager.instance?.rooms.FirstOrDefault(static room => room.gameType == GameType.mission);
        return played is null ? MissionBox.selectMissionId() : MissionBox.indexOf(MissionBox.FindMissionById((int)-played.roomMapNumber));
    }

    void Redraw()
    {
        var place = 0;
        list.Fill(item, MissionBox.missions, (row, mission) =>
        {
            row.Part<MissionItem>().Show(mission, place);
            row.Part<Button>().Clicked.Add(this, nameof(onItemClick), place++);
        });
    }

    void onItemClick(int place) => tab.display(place);

    void ShowCurrent()
    {
        foreach (var (place, row) in Layout.ActiveChildren(list.Rows).Index()) row.Part<MissionItem>().current.ActiveSelf = place == tab.index;
    }

    /// <summary>Shows the list anew when the player has unlocked a mission.</summary>
    [Hears(Messages.Unlocked)]
    void UnlockEvent()
    {
        MissionBox.updateMissions();
        Redraw();
        tab.display(tab.index);
    }
}
