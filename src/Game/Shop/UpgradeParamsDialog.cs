using Vantor.Engine;

namespace Vantor.Game;

/// <summary>"dialog_upgrade_params": what the player was trained to, and what his skin and clothes add. Only the console opens it: battles go by characters and armour.</summary>
public sealed class UpgradeParamsDialog : Component
{
    public const string ObjectName = "dialog_upgrade_params";

    const int Defend = 3, Highest = 7, VipLevels = 2, ValueColumn = 4;

    /// <summary>What fills the bars of health, armour, speed and protection.</summary>
    static readonly float[] most = [300, 300, 10, 10];

    public required NamedBar[] playerProgress;

    protected override void OnEnable() => UpgradeParamRecountBonuces();

    void UpgradeParamRecountBonuces()
    {
        if (Zolt.GPS is not { } profile) return;
        foreach (var (number, row) in playerProgress.Index())
        {
            var (trained, added) = Of(profile, number);
            row.Show($"{(int)trained}(+{(int)added})", (trained + added) / most[number]);
        }
    }

    static (float Trained, float Added) Of(GameParamsScript profile, int number)
    {
        int[] levels = [profile.playerHealth, profile.playerArmor, profile.playerSpeed, profile.playerDefend];
        var level = Math.Min(levels[number] + (profile.isVIP ? VipLevels : 0), Highest);
        float[] bonuses = [profile.skinBonus[profile.playerSkin, number], .. profile.playerClothes.Where(piece => piece >= 0).Select(piece => profile.clothesBonus[piece, number])];
        var trained = profile.charParamsPrice[number, level, ValueColumn];
        return (number == Defend ? trained : MathF.Truncate(trained), bonuses.Sum(bonus => number < 2 ? MathF.Truncate(bonus) : bonus));
    }
}
