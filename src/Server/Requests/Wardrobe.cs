namespace Vantor.Server;

/// <summary>Characters: who is played, what he wears, how far he was trained. The client goes ahead whatever the answer is.</summary>
static class Wardrobe
{
    const int Nothing = -1;

    /// <summary>Chooses a character. The player has it if he has one of its skins.</summary>
    public static string SetCharacter(Visit visit)
    {
        if (!visit.TryNumber("c", visit.Catalogue.Characters.Length, out var character)) return Visit.Refused;
        if (!visit.Catalogue.Characters[character].Skins.Any(skin => Has(visit, skin))) return Visit.Refused;
        visit.Player.Character = character;
        return Visit.Done;
    }

    public static string SetSkin(Visit visit)
    {
        if (!visit.TryNumber("c", visit.Catalogue.Characters.Length, out var character)) return Visit.Refused;
        var skin = visit.Form.Int("skinnum");
        if (!visit.Catalogue.Characters[character].Skins.Contains(skin) || !Has(visit, skin)) return Visit.Refused;
        visit.Player.LookOf(character).Skin = skin;
        return Visit.Done;
    }

    static bool Has(Visit visit, int skin) => Has(visit.Player, visit.Catalogue, skin);
    static bool Has(Player player, Catalogue catalogue, int skin) => player.Skins.GetValueOrDefault(skin) >= catalogue.Skins[skin].NeedCount;

    /// <summary>What others see him in: until he chooses one it is the first that he has for his character.</summary>
    public static int SkinOf(Player player, Catalogue catalogue)
    {
        if (player.Looks.GetValueOrDefault(player.Character)?.Skin is >= 0 and var chosen) return chosen;
        var all = catalogue.Characters.ElementAtOrDefault(player.Character)?.Skins ?? [];
        return all.Where(skin => Has(player, catalogue, skin)).FirstOrDefault(Nothing);
    }

    public static string SetClothes(Visit visit)
    {
        if (!visit.TryNumber("c", visit.Catalogue.Characters.Length, out var character)) return Visit.Refused;
        var worn = visit.Player.LookOf(character).Clothes;
        var chosen = visit.Form["clothes"].Split(';');
        for (var slot = 0; slot < Math.Min(worn.Length, chosen.Length); slot++)
            worn[slot] = int.TryParse(chosen[slot], out var clothes) && visit.Player.Clothes.ContainsKey(clothes) ? clothes : Nothing;
        return Visit.Done;
    }

    public static string Train(Visit visit)
    {
        if (!visit.TryNumber("charid", visit.Catalogue.Characters.Length, out var character)) return Visit.Refused;
        var prices = visit.Catalogue.CharacterLevelPrices;
        var level = visit.Player.Looks.GetValueOrDefault(character)?.Level ?? 0;
        var rises = level + 1 < visit.Catalogue.Characters[character].Levels && level < prices.Length;
        if (!rises || !visit.Player.Pay(prices[level])) return Visit.Refused;
        visit.Player.LookOf(character).Level++;
        return Visit.Done;
    }
}
