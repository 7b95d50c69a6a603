using Vantor.Game;

namespace Vantor.Content;

/// <summary>What single game types count with, beside the numbers that all have in the table of modes.</summary>
static class ModeNumbers
{
    public static GameTypeConfigObj For(GameType type) => type switch
    {
        GameType.survival => new SurvivalConfigObj
        {
            dropBonus = [.. Table.Read("values")["monster rewards"].Pairs("value").Select(static boost => new SurvivalConfigObj.DropBonus(LostWeapon.RewardOf(boost.Key), (float)boost.Value))],
            waves = Table.Read("waves", static row => new SurvivalConfigObj.Waves(
                [.. row.Pairs("monsters").Select(static kind => new SurvivalConfigObj.Zombies(kind.Key, (int)kind.Value))], row.Int("at once"))),
        },
        GameType.dominating => new DominatingConfigObj(),
        GameType.gungame => new GunGameConfigObj { weapon = [.. Table.Read("values")["gun ladder"].Pairs("value").Select(Rungs)] },
        GameType.battleRoyale => new BattleRoyaleConfigObj { ratings = Places("place ratings"), money = Places("place money") },
        _ => new GameTypeConfigObj(),
    };

    static int[] Places(string name) => Table.Read("values")[name].Ints("value");

    static GunGameConfigObj.Rungs Rungs(KeyValuePair<string, double> group) => new(Enum.Parse<InventoryScript.WeaponGroup>(group.Key), (int)group.Value);
}
