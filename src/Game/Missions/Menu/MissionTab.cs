using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>One mission: what it asks for, where, what it pays, and the way into it or to its unlocking.</summary>
public sealed class MissionTab : Component
{
    /// <summary>The name of a kind's picture, without the kind's number at its end.</summary>
    public const string KindShape = "5_mis_";

    const float BetweenCounts = 0.5f;

    MissionDesc mi;
    float counted;

    public required Label title, desc, mission, players;
    public required EntryPicture preview;

    /// <summary>A small picture of its kind, from an atlas of its own.</summary>
    public required Sprite missionType;

    public required RewardRow rewards;
    public required SceneObject play, mlock;

    /// <summary>To the others, if there are any.</summary>
    public required SceneObject[] strelki;

    /// <summary>Runs when another mission is shown.</summary>
    public readonly Handlers Changed = [];

    /// <summary>The place of the shown mission in the table.</summary>
    public int index { get; private set; }

    public void display(int place)
    {
        mi = MissionBox.selectMission(place);
        index = MissionBox.indexOf(mi);
        title.Text = Localize.T(mi.title ?? "");
        desc.Text = Localize.T(mi.desc ?? "");
        mission.Text = MissionBox.GetMissionDesc(mi);
        missionType.Name = KindShape + (int)mi.type;
        (play.ActiveSelf, mlock.ActiveSelf) = (mi.enabled, !mi.enabled);
        foreach (var arrow in strelki) arrow.ActiveSelf = MissionBox.missions.Length > 1;
        preview.Show("Missions", mi.ico ?? "");
        rewards.Show(mi.rewards);
        players.Object.ActiveSelf = !mi.offline;
        Changed.Run();
    }

    public void onLeft() => display(index - 1);
    public void onRight() => display(index + 1);

    public void onPlay() => OnlineManager.instance?.PlayMission(mi);

    public void onUnlock() => UnlockDialog.OpenMission($"m{mi.id}", Localize.T(mi.title ?? ""), mi.ico ?? "");

    /// <summary>How many play it now.</summary>
    protected override void OnUpdate()
    {
        if (mi.offline || Time.Now < counted + BetweenCounts || OnlineManager.instance is not { } manager) return;
        counted = Time.Now;
        players.Text = Localize.Format("onl_players_online", manager.rooms.Where(room => room.roomMapNumber == -mi.id).Sum(static room => room.players));
    }
}
