using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The card of a player, with his figure: the player's own, or anybody's.</summary>
public sealed class ProfileMenu : Component
{
    public const string OwnPage = "profile_menu", OtherPage = "other_profile_menu";

    const int MinutesOfHour = 60;

    /// <summary>Counts the players that were opened: an answer for an earlier one is dropped.</summary>
    int opened;
    GameParamsScript.UserStatistic? shown;

    /// <summary>The page of the player himself: it shows at once what is known here.</summary>
    public bool IsLocalStatistic;

    public required StageRoom stage;
    public required Picture rangIcon;
    public required Label nickLabel, rangLabel, lvlLabel, clanLabel, playtimeLabel, idLabel;
    public required Label killsLabel, deathsLabel, battlesLabel, winsLabel, losesLabel;
    public required NamedBar level, killsPerDeath, winShare;
    public required SceneObject loadingGO;

    /// <summary>All that the card says beside the name; nothing of it is seen until it is known.</summary>
    public SceneObject[] facts = [];

    protected override void OnEnable()
    {
        FillGaps();
        if (!IsLocalStatistic || Zolt.GPS is not { } profile || Zolt.SN is not { } platform) return;
        Wait();
        Draw(profile, profile.GetLocalStatistic());
        Ask(profile, new() { ["uid"] = platform.playerUID });
    }

    public void OpenOtherProfile(string uid) => Open(new() { ["uid"] = uid });
    public void OpenOtherProfile(int id) => Open(new() { ["id"] = $"{id}" });

    void Open(Dictionary<string, string> who)
    {
        if (Zolt.GPS is not { } profile) return;
        Wait();
        stage.Show(null, 0);
        shown = null;
        nickLabel.Text = "";
        foreach (var fact in facts) fact.ActiveSelf = false;
        Ask(profile, who);
    }

    void Wait()
    {
        opened++;
        loadingGO.ActiveSelf = true;
    }

    void Ask(GameParamsScript profile, Dictionary<string, string> who)
    {
        var asked = opened;
        profile.GetStatistics(who, card =>
        {
            if (!this.IsAlive || asked != opened) return;
            loadingGO.ActiveSelf = false;
            if (card.playerId > 0) Draw(profile, card);
            else nickLabel.Text = Localize.T("ui_profile_unknown");
        });
    }

    /// <summary>Draws the card again if its pictures had not arrived yet.</summary>
    [Hears(Messages.BundleLoaded)]
    void FillGaps()
    {
        if (shown is { } card && Zolt.GPS is { } profile && (stage.Shown is null || rangIcon.Texture is null)) Draw(profile, card);
    }

    // ---- the card ----

    void Draw(GameParamsScript profile, GameParamsScript.UserStatistic card)
    {
        shown = card;
        foreach (var fact in facts) fact.ActiveSelf = true;
        nickLabel.Text = card.playerName.Length > 0 ? Markup.Strip(card.playerName) : Localize.T("ui_guest");
        rangIcon.Texture = Zolt.RM.ligaTexForRating(Math.Max(card.playerRating, 0));
        rangLabel.Text = $"{profile.rankTextForRating(Math.Max(card.playerRating, 0))}, {Localize.Format("ui_career_points", card.playerRating)}";
        lvlLabel.Text = $"{Localize.player_level}{card.playerLevel}";
        clanLabel.Text = string.IsNullOrEmpty(card.clanName) ? Localize.T("ui_profilenotclan") : Markup.Strip(card.clanName);
        playtimeLabel.Text = Localize.Format("ui_profileplaytime", card.playTime / MinutesOfHour, card.playTime % MinutesOfHour);
        idLabel.Text = $"{card.playerId:X}";
        var (gained, span) = (ObjectsHolderScript.GetExpFromLevelUp(card.playerLevelIndex, card.playerExp), ObjectsHolderScript.GetExpToLevelUp(card.playerLevelIndex, card.playerExp));
        level.Show($"{gained} / {span}", Share(gained, span));
        DrawBattles(card);
        DrawFigure(profile, card);
    }

    void DrawBattles(GameParamsScript.UserStatistic card)
    {
        killsLabel.Text = $"{card.playerFrags}";
        deathsLabel.Text = $"{card.playerDead}";
        battlesLabel.Text = $"{card.battles}";
        winsLabel.Text = $"{card.wins}";
        losesLabel.Text = $"{card.battles - card.wins}";
        killsPerDeath.Show($"{(card.playerDead < 1 ? 1 : (float)card.playerFrags / card.playerDead):0.00}", PartOfRatio(card.playerFrags, card.playerDead));
        var won = Share(card.wins, card.battles);
        winShare.Show($"{won * 100:0} %", won);
    }

    /// <summary>As many defeated as fallen fill half of the bar, four times as many all of it.</summary>
    public static float PartOfRatio(int kills, int deaths)
    {
        if (deaths < 1) return kills > 0 ? 1 : 0;
        var ratio = (float)kills / deaths;
        return Math.Min(1, ratio < 1 ? ratio * 0.5f : ratio * 0.125f + 0.5f);
    }

    static float Share(int part, int whole) => whole > 0 ? (float)part / whole : 0;

    void DrawFigure(GameParamsScript profile, GameParamsScript.UserStatistic card)
    {
        if (Zolt.IS?.GetPlayerModel() is not { } figure) return;
        stage.Show(figure, StageRoom.Facing);
        figure.Send(Messages.Dress, DressOf(profile, card));
        figure.SetLayerBelow(Layers.MenuRoom);
    }

    /// <summary>A card tells of fewer clothes than can be worn: the player himself would miss his halo.</summary>
    internal static string DressOf(GameParamsScript profile, GameParamsScript.UserStatistic card) => card.playerId == profile.playerId
        ? profile.DressText
        : DressScript.Text(card.curskin >= 0 ? card.curskin : profile.GetCharSkin(card.curchar, false), card.curclothes);

    public void onCareerClick() => TeskMenu.OpenTab(RatingTab.PageName);
}
