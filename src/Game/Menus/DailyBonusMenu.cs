using System.Collections;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The calendar: a gift for each day on which the player comes, and a second one for VIP players.</summary>
public sealed class DailyBonusMenu : Component
{
    public const string PageName = "daily_menu";

    const int DaysOfSeason = 30, NormalTaken = 1, AllTaken = 3;
    const float TimeToSeeMark = 1.2f;

    readonly List<DailyItem> days = [];
    int today = -1;
    DailyReward? previewed;

    public required ScrollView scroll;
    public required Grid grid;
    public required Template prefabItemDaily;
    public required SceneObject button, buttonVIP;

    /// <summary>Leads on once there is nothing to take.</summary>
    public required SceneObject next;

    /// <summary>Shows the chosen gift; what has no body is seen as a picture.</summary>
    public required StageRoom stage;
    public required EntryPicture picture;
    public required Label giftName;

    /// <summary>Where a login day lies, counted from 0: its season's days, and its place among them.</summary>
    public static (IReadOnlyList<SeasonConfigObj.DailyParamsObj> Days, int Today) Find(IReadOnlyList<SeasonConfigObj> seasons, int day)
    {
        if (seasons.Count == 0) return ([], 0);
        var season = seasons[Math.Min(day / DaysOfSeason, seasons.Count - 1)].days;
        return (season, season.Count > 0 ? day % season.Count : 0);
    }

    // ---- opening and closing ----

    protected override void OnEnable()
    {
        if (Zolt.GPS is not { } profile) return;
        foreach (var bundle in (string[])["Assets2", "Assets3", "Assets5", "Weapons"]) Zolt.SS?.require(bundle);
        Build(profile);
        Show(profile);
        MoveTo();
        if (today < days.Count) Preview(days[today].normal);
    }

    /// <summary>Takes a forgotten gift as the page closes, but not while the whole scene ends.</summary>
    protected override void OnDisable()
    {
        if (!Scenes.Unloading && Zolt.GPS is { bonusCollected: 0 } profile) Collect(profile);
    }

    void Build(GameParamsScript profile)
    {
        var (season, place) = Find(profile.seasonItems, Math.Max(0, profile.bonusDay - 1));
        if (place == today && days.Count == season.Count) return;
        today = place;
        days.Clear();
        ZGUITools.removeAllChildren(grid.Object, destroy: true);
        foreach (var day in season)
        {
            var tile = prefabItemDaily.Spawn(parent: grid.Object).Part<DailyItem>();
            tile.normal.Fill(day.item);
            tile.vip.Fill(day.itemVIP);
            days.Add(tile);
        }
        grid.Reposition();
    }

    void Show(GameParamsScript profile)
    {
        var (taken, isVip) = (profile.bonusCollected, profile.isVIP);
        foreach (var (number, day) in days.Index())
        {
            var (isPast, isToday) = (number < today, number == today);
            day.labelDay.Text = Localize.Format("ui_daily_day", number + 1);
            day.normal.ShowState(isPast, isToday && taken >= NormalTaken);
            day.vip.ShowState(isPast, isToday && taken >= AllTaken);
            day.vip.lockedVIP?.ActiveSelf = !isVip;
            day.current.ActiveSelf = isToday;
        }
        var canTake = taken == 0 || isVip && taken < AllTaken;
        (button.ActiveSelf, next.ActiveSelf) = (canTake, !canTake);
        buttonVIP.ActiveSelf = !canTake && !isVip && TeskUI.HasDialog(RentVIPDialog.ObjectName);
    }

    /// <summary>Scrolls to today, with yesterday beside it.</summary>
    void MoveTo()
    {
        scroll.ResetPosition();
        scroll.MoveBy(new(-grid.CellWidth * Math.Max(0, today - 1), 0));
        scroll.RestrictWithinBounds(atOnce: true);
    }

    // ---- taking ----

    public void onTakeClick()
    {
        if (Zolt.GPS is { } profile) Collect(profile);
    }

    public void onNextClick() => TeskMenu.instance?.head.CloseAndPop(Object);

    public void GoToVIP() => TeskUI.FindAndOpenDialog(RentVIPDialog.ObjectName);

    /// <summary>Whoever becomes VIP gets the day's second gift at once.</summary>
    [Hears(Messages.VipBought)]
    void EventBuyVIPDone()
    {
        if (Zolt.GPS is not { } profile) return;
        Show(profile);
        Collect(profile);
    }

    void Collect(GameParamsScript profile)
    {
        if (profile.bonusCollected >= (profile.isVIP ? AllTaken : NormalTaken)) return;
        profile.CollectDaily(() =>
        {
            if (!this.IsAlive || !Running) return;
            Show(profile);
            if (!buttonVIP.ActiveSelf) Run(CloseSoon());
        });
    }

    IEnumerator CloseSoon()
    {
        do yield return new WaitSeconds(TimeToSeeMark);
        while (ModalPanel.currentDialog is not null);
        TeskMenu.instance?.head.CloseAndPop(Object);
    }

    // ---- the gift on the stage ----

    public void Preview(DailyReward reward)
    {
        previewed = reward;
        if (reward.Gift is not { } gift) return;
        var hasBody = Exhibits.Show(gift.fi, stage);
        picture.Object.ActiveSelf = !hasBody;
        if (!hasBody) picture.Show(gift.fi);
        var name = Zolt.IS?.NameOf(gift.fi) ?? "";
        giftName.Text = gift.count > 1 ? $"{name}  x{gift.count}" : name;
    }

    /// <summary>Shows the gift again when a bundle has arrived: its model may be in it.</summary>
    [Hears(Messages.BundleLoaded)]
    void onAssetsLoaded(int number)
    {
        if (previewed is not null && picture.Object.ActiveSelf) Preview(previewed);
    }
}
