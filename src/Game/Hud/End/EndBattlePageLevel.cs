using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The experience that the player won, counting up within his level, and what the next levels unlock.</summary>
public class EndBattlePageLevel : Component
{
    const float FullTime = 3, ShortTime = 1;

    float startTime, showFullTime;
    bool counting;

    public required EndBattleMenu menu;

    /// <summary>What was won, and how far the level has come.</summary>
    public required Label gained, value;
    public required ProgressBar slider;

    /// <summary>The level, and after a rise the new one with its gift.</summary>
    public required Label yourLevelLabel;

    /// <summary>What the things below it are.</summary>
    public required Label prizesLabel;

    public required PagePanel bonusesContainer;
    public required Template itemNextLevelTemplate;

    protected override void OnStart()
    {
        var stats = menu.endGameStats;
        // A handful of points would crawl.
        showFullTime = stats.deltaExp >= FullTime ? FullTime : ShortTime;
        startTime = Time.Real;
        counting = true;
        yourLevelLabel.Text = $"{Localize.T("player_level")}{stats.playerLevel + 1}";
        prizesLabel.Text = Localize.Format("ui_nextlevelitems", stats.playerLevel + 2);
        Show(stats, stats.playerLevel, 0);
        ListPrizes(stats);
    }

    protected override void OnUpdate()
    {
        if (!counting) return;
        var stats = menu.endGameStats;
        var alpha = Math.Min((Time.Real - startTime) / showFullTime, 1);
        Show(stats, stats.playerLevel, (int)MathF.Round(stats.deltaExp * alpha));
        if (alpha >= 1) FinalState();
    }

    /// <summary>Who comes back sees where it ended.</summary>
    protected override void OnDisable()
    {
        if (counting) FinalState();
    }

    void FinalState()
    {
        counting = false;
        var stats = menu.endGameStats;
        Show(stats, stats.newLevel, stats.deltaExp);
        if (stats.playerLevel >= stats.newLevel) return;
        yourLevelLabel.Text = Localize.Format("ui_levelnew", stats.newLevel + 1, (int)(Zolt.GPS?.newLevelBonus ?? 0));
        yourLevelLabel.Color = Theme.Current.Accent;
        prizesLabel.Text = Localize.Format("ui_newlevelitems");
    }

    void Show(EndGameStats stats, int level, int won)
    {
        var experience = stats.playerExp + won;
        gained.Text = $"+{won}";
        slider.Value = ObjectsHolderScript.GetExpToLevelUpAlpha(level, experience);
        value.Text = $"{ObjectsHolderScript.GetExpFromLevelUp(level, experience)} / {ObjectsHolderScript.GetExpToLevelUp(level, experience)}";
    }

    void ListPrizes(EndGameStats stats)
    {
        if (Zolt.IS is not { } catalogue) return;
        foreach (var entry in Prizes(catalogue, stats))
            itemNextLevelTemplate.Spawn(parent: bonusesContainer.Object).Part<ItemDescIcon>().fi = entry;
        bonusesContainer.Reposition();
    }

    /// <summary>What can be had from the level after the present one on, up to one beyond the level that was reached.</summary>
    public static IEnumerable<FastInventar> Prizes(InventoryScript catalogue, EndGameStats stats)
    {
        var (from, upTo) = (stats.playerLevel + 1, Math.Max(stats.newLevel, stats.playerLevel + 1) + 1);
        var items = catalogue.itemDesc.Where(item => !item.Hidden && item.needLevel > from && item.needLevel <= upTo);
        var weapons = catalogue.weaponParams.Where(weapon => !weapon.hidden && weapon.needLevel > from && weapon.needLevel <= upTo);
        return [.. items.Select(item => new FastInventar(InventarType.items, item.id)), .. weapons.Select(weapon => new FastInventar(InventarType.weapons, weapon.id))];
    }
}
