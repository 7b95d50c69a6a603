using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Counts the experience of a battle up within the level that the player had.</summary>
public class ExperienceCount : Component
{
    const float FullTime = 3, ShortTime = 1;

    EndGameStats stats;
    float startTime, showFullTime;
    bool counting;

    /// <summary>What was won, and how far the level has come.</summary>
    public required Label gained, value;
    public required ProgressBar slider;

    /// <summary>The level, and after a rise the new one with its gift.</summary>
    public required Label yourLevelLabel;

    protected void Begin(EndGameStats result)
    {
        stats = result;
        // A handful of points would crawl.
        showFullTime = stats.deltaExp >= FullTime ? FullTime : ShortTime;
        startTime = Time.Real;
        counting = true;
        yourLevelLabel.Text = $"{Localize.T("player_level")}{stats.playerLevel + 1}";
        yourLevelLabel.Color = Theme.Current.Text;
        Show(stats.playerLevel, 0);
    }

    protected override void OnUpdate()
    {
        if (!counting) return;
        var alpha = Math.Min((Time.Real - startTime) / showFullTime, 1);
        Show(stats.playerLevel, (int)MathF.Round(stats.deltaExp * alpha));
        if (alpha >= 1) FinalState();
    }

    /// <summary>The count is over when the player comes back to the page.</summary>
    protected override void OnDisable()
    {
        if (counting) FinalState();
    }

    void FinalState()
    {
        counting = false;
        Show(stats.newLevel, stats.deltaExp);
        if (stats.playerLevel < stats.newLevel) ShowRise(stats.newLevel);
    }

    protected virtual void ShowRise(int level)
    {
        yourLevelLabel.Text = RiseTo(level);
        yourLevelLabel.Color = Theme.Current.Accent;
    }

    /// <summary>Tells of a new level and its gift.</summary>
    public static string RiseTo(int level) => Localize.Format("ui_levelnew", level + 1, (int)(Zolt.GPS?.newLevelBonus ?? 0));

    void Show(int level, int won)
    {
        var experience = stats.playerExp + won;
        gained.Text = $"+{won}";
        slider.Value = ObjectsHolderScript.GetExpToLevelUpAlpha(level, experience);
        value.Text = $"{ObjectsHolderScript.GetExpFromLevelUp(level, experience)} / {ObjectsHolderScript.GetExpToLevelUp(level, experience)}";
    }
}
