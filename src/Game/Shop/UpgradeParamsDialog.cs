using Vantor.Engine;

namespace Vantor.Game;

/// <summary>"dialog_upgrade_params": what the player was trained to, and what his skin and clothes add. Only the console opens it: battles go by characters and armour.</summary>
public sealed class UpgradeParamsDialog : Component
{
    public const string ObjectName = "dialog_upgrade_params";

    public const int Highest = 7;

    /// <summary>The keys of the abilities' names.</summary>
    public static readonly string[] Names = ["params_health", "params_armor", "param_speed", "param_defend"];

    const int Defend = 3, VipLevels = 2, ValueColumn = 4;

    /// <summary>What fills the bars of health, armour, speed and protection.</summary>
    static readonly float[] most = [300, 300, 10, 10];

    public required NamedBar[] playerProgress;

    protected override void OnEnable() => UpgradeParamRecountBonuces();

    [Hears(Messages.AbilitiesChanged)]
    void UpgradeParamRecountBonuces()
    {
        if (Zolt.GPS is not { } profile) return;
        foreach (var (number, row) in playerProgress.Index())
        {
            var (trained, added) = Of(profile, number);
            row.Show($"{(int)trained}(+{(int)added})", (trained + added) / most[number]);
        }
    }

    /// <summary>Shows what the next step of a row costs.</summary>
    public void OnUpgradePlayerParam(int row) => TeskUI.FindDialog<UpgradePlayerDialog>(UpgradePlayerDialog.ObjectName)?.Show(row);

    public static int LevelOf(GameParamsScript profile, int number) => number switch
    {
        0 => profile.playerHealth,
        1 => profile.playerArmor,
        2 => profile.playerSpeed,
        _ => profile.playerDefend,
    };

    static (float Trained, float Added) Of(GameParamsScript profile, int number)
    {
        var level = Math.Min(LevelOf(profile, number) + (profile.isVIP ? VipLevels : 0), Highest);
        float[] bonuses = [profile.skinBonus[profile.playerSkin, number], .. profile.playerClothes.Where(piece => piece >= 0).Select(piece => profile.clothesBonus[piece, number])];
        var trained = profile.charParamsPrice[number, level, ValueColumn];
        return (number == Defend ? trained : MathF.Truncate(trained), bonuses.Sum(bonus => number < 2 ? MathF.Truncate(bonus) : bonus));
    }
}
