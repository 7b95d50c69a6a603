using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_viral": what can be done for the game among friends, and the bonus for all of it.</summary>
public sealed class ViralDialog : Component
{
    public const string ObjectName = "dialog_viral";

    /// <summary>A row with the name of the mission, a tick, and a button that leads to it.</summary>
    public required UICheckItem[] missions;

    public required Label money1;
    public required ItemDescIcon[] items;
    public required Button collect;

    static SnMissionDesc[] All => Zolt.SN?.getMissions() ?? [];

    /// <summary>The network that the player came from has something to do.</summary>
    public static bool HasMissions => All.Length > 0;

    protected override void OnEnable()
    {
        Zolt.SS?.require("Assets2");
        if (Zolt.SN is not { } platform) return;
        money1.Text = platform.socialQuest.money;
        foreach (var (number, icon) in items.Index())
        {
            icon.Object.ActiveSelf = number < platform.socialQuest.bonus.Length;
            if (icon.Object.ActiveSelf) (icon.fi, icon.count) = (new(InventarType.items, platform.socialQuest.bonus[number].Key), platform.socialQuest.bonus[number].Value);
        }
        ShowMissions(platform);
    }

    [Hears(Messages.ViralMissionDone)]
    void OnViralMissionDone(int mission)
    {
        if (Running && Zolt.SN is { } platform) ShowMissions(platform);
    }

    void ShowMissions(IPlatform platform)
    {
        foreach (var (number, row) in missions.Index())
        {
            row.Object.ActiveSelf = number < All.Length;
            if (!row.Object.ActiveSelf) continue;
            row.label?.Text = All[number].name;
            row.check?.Object.ActiveSelf = platform.isMissionDone(number);
        }
        collect.IsEnabled = HasMissions && Enumerable.Range(0, SocialQuest.Missions).All(platform.isMissionDone) && !platform.isQuestDone();
    }

    public void onMissionClick()
    {
        var number = Array.FindIndex(missions, static row => row.Object == Button.Current?.Object);
        if (number >= 0 && number < All.Length) Zolt.SN?.gotoMission(All[number].id);
    }

    public void onPostClick()
    {
        Object.ActiveSelf = false;
        Zolt.SS?.Request((int)ServerRequestCode.TakeBonus, new() { ["id"] = $"{Zolt.GPS?.playerId}" }, new ServerCallback(OnTakeBonus));
    }

    /// <summary>Adds the bonus here as well: the server has given the same.</summary>
    static void OnTakeBonus(string answer)
    {
        if (answer != "ok" || Zolt.SN is not { } platform || Zolt.GPS is not { } profile) return;
        platform.QuestDone();
        profile.Receive([new(InventarType.money, 0, SocialQuest.Reward), .. platform.socialQuest.bonus.Select(static gift => new FastInventarCnt(InventarType.items, gift.Key, gift.Value))]);
    }
}
