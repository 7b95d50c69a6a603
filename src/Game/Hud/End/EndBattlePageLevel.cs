using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The experience that the player won, and what the next levels unlock.</summary>
public class EndBattlePageLevel : ExperienceCount
{
    public required EndBattleMenu menu;

    /// <summary>Says what the things below it are: unlocked by the new level, or by the next ones.</summary>
    public required Label prizesLabel;

    public required PagePanel bonusesContainer;
    public required Template itemNextLevelTemplate;

    /// <summary>Fills the page before it is first drawn.</summary>
    protected override void OnCreate()
    {
        prizesLabel.Text = Localize.Format("ui_nextlevelitems", menu.endGameStats.playerLevel + 2);
        Begin(menu.endGameStats);
    }

    protected override void OnStart() => ListPrizes(menu.endGameStats);

    protected override void ShowRise(int level)
    {
        base.ShowRise(level);
        prizesLabel.Text = Localize.Format("ui_newlevelitems");
    }

    void ListPrizes(EndGameStats stats)
    {
        if (Zolt.IS is not { } catalogue) return;
        var prizes = Prizes(catalogue, stats).ToArray();
        foreach (var entry in prizes)
            itemNextLevelTemplate.Spawn(parent: bonusesContainer.Object).Part<ItemDescIcon>().fi = entry;
        prizesLabel.Object.ActiveSelf = prizes.Length > 0;           // some levels bring nothing new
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
