namespace Vantor.Game;

/// <summary>The case or box that something comes out of.</summary>
public enum CaseType
{
    none, weaponskincase1, weaponskincase2, weaponskincase3, weaponskincase4, weaponskincase5, weaponskincase6, weaponskincase7, weaponRentBox,
    dressCase, weaponskincase8, weaponskincase9, weaponskincase10, weaponskincase11, armorCase, moduleCase, knifeCase, weaponskincase12,
    standartBox, legendaryBox, rareCase, legendaryCase,
}
