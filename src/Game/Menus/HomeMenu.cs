using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The home page: who the player is, the ways to play, and PLAY.</summary>
public sealed class HomeMenu : Component
{
    const string ModeKey = "menu.mode";

    public required Rank rank;
    public required Label version, online;

    /// <summary>The page with all ways to play; some of them stand here too, one of them lit.</summary>
    public required OnlineMenu play;
    public IndexItem[] modes = [];

    /// <summary>What can be done next.</summary>
    public UITaskItem[] taskItems = [];

    /// <summary>The badges of present offers: lower prices, and double pay for battles.</summary>
    public UIOfferItem? offer, doublePay;

    /// <summary>Leads to what can be done for the game among friends.</summary>
    public SceneObject? viral;

    bool choosing;
    LocaleEnum? newsLanguage;

    protected override void OnCreate()
    {
        foreach (var mode in modes) mode.Object.Get<Toggle>()?.Changed.Add(this, nameof(onModeChange));
    }

    protected override void OnStart()
    {
        Zolt.SS?.require("Assets2");
        version.Text = $"{LoadParamsScript.Version}.{LoadParamsScript.Build} R{Zolt.SS?.assetRevision ?? 0}";
    }

    protected override void OnEnable()
    {
        ShowChosenMode();
        (TeskMenu.instance as MainMenu)?.ApplyDress();
        RevardedOrFreeStaff.ShowMark();
        MissionsMenu.ShowMark();
        offer?.Show(Present<OfferDiscount>());
        doublePay?.Show(Present<OfferDrop>());
        offer?.Object.Parent?.Get<Grid>()?.Reposition();
        viral?.ActiveSelf = ViralDialog.HasMissions;
        AskForNews();
        Ranking();
        TaskBox.Renew();
        UpgradeTasks();
    }

    static T? Present<T>() where T : Offer => OfferBox.find<T>() is { } offer && offer.expire > Time.Utc ? offer : null;

    [Hears(Messages.TasksChanged)]
    void UpgradeTasks()
    {
        foreach (var (place, item) in taskItems.Index()) item.Show(Zolt.OH?.tasks?.ElementAtOrDefault(place));
    }

    public void ShowTask(UITaskItem item)
    {
        if (item.desc is { type: TaskType.daily3 }) TeskUI.FindAndOpenDialog("dialog_tasks");
        else if (item.desc is { } task) TaskDialogStory.Open(task);
    }

    /// <summary>Asks for the news, once for each visit to the menu, and again in another language.</summary>
    void AskForNews()
    {
        if (Zolt.GPS is not { } profile || profile.locale == newsLanguage) return;
        newsLanguage = profile.locale;
        NewsDialog.Preload();
    }

    [Hears(Messages.BundleLoaded)] void onAssetsLoaded(int number) => Ranking();

    [Hears(Messages.LanguageChanged)]
    void OnLocalize()
    {
        Ranking();
        UpgradeTasks();
    }

    [Hears(Messages.CareerChanged)] void CareerUpdate() => Ranking();

    protected override void OnUpdate()
    {
        online.Text = Net.Client.PlayersOnline is > 0 and var players ? Localize.Format("onl_players_online", players) : "";
    }

    // ---- who he is ----

    void Ranking()
    {
        if (Zolt.GPS is not { } profile) return;
        var (level, experience) = (profile.playerLevelIndex, profile.playerExp);
        rank.label.Text = Localize.Format("ui_home_title", profile.playerLevel, profile.rankTextForRating(-1), profile.playerRating);
        rank.tx?.Texture = Zolt.RM.ligaTexForRating(-1);
        rank.progress?.Value = ObjectsHolderScript.GetExpToLevelUpAlpha(level, experience);
        rank.progressLabel?.Text = $"{ObjectsHolderScript.GetExpFromLevelUp(level, experience)} / {ObjectsHolderScript.GetExpToLevelUp(level, experience)}";
        var canTakeReward = profile.rankIntForRatingHOF(profile.ratingBonus) < profile.rankIntForRatingHOF(profile.ratingBonusAvail);
        HotMarker.ToggleMark(RatingTab.PageName, canTakeReward);
    }

    // ---- playing ----

    /// <summary>Lights the way to play that the player chose last, or else the one that is proposed.</summary>
    void ShowChosenMode()
    {
        var chosen = Prefs.Int(ModeKey, (int)play.getCurrentMode().mode);
        choosing = true;
        if ((Array.Find(modes, mode => mode.index == chosen) ?? modes.FirstOrDefault())?.Object.Get<Toggle>() is { } toggle) toggle.Value = true;
        choosing = false;
    }

    void onModeChange()
    {
        if (!choosing && Toggle.Current is { Value: true } toggle && toggle.Object.Get<IndexItem>() is { } mode) Prefs.Set(ModeKey, mode.index);
    }

    public void onPlayClick()
    {
        var lit = Array.Find(modes, mode => mode.Object.Get<Toggle>() is { Value: true });
        OnlineMenu.Play(lit is null ? play.getCurrentMode().mode : (GameType)lit.index);
    }

    public void onViral() => TeskUI.FindAndOpenDialog(ViralDialog.ObjectName);
    public void onPageClick(string page) => TeskMenu.OpenTab(page);
    public void onClanClick() => MainMenu.OpenClanMenu();
    public void onDialogClick(string dialog) => TeskUI.FindAndOpenDialog(dialog);
}
