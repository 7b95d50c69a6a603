using Vantor.Engine;

namespace Vantor.Game;

// The character that the player shows, and his card.
partial class GameParamsScript
{
    /// <summary>Its number in the catalogue.</summary>
    public int playerChar;

    public readonly PlayerCharConfig[] playerCharConfig = new PlayerCharConfig[Characters];

    public int playerSkin => GetCurrentCharSkin(playerChar);
    public int[] playerClothes => playerCharConfig[playerChar].clothes;
    public string playerClothesStr => DataUtils.Join(playerClothes, ';');

    /// <summary>What the player wears, as a figure is told it.</summary>
    public string DressText => DressScript.Text(playerSkin, playerClothes);

    /// <summary>The first character that can look like this.</summary>
    public CharDescObj? GetCharWithSkin(int skinId) =>
        Zolt.IS is { } catalogue ? catalogue.chars.Find(one => one.skins.Contains(catalogue.skins[skinId])) : null;

    /// <summary>
    /// The skin chosen for a character, or else its first one that he has or, unless only those count, that is offered; -1 for none.
    /// </summary>
    public int GetCharSkin(int currentChar, bool onlyAvail)
    {
        if (playerCharConfig[currentChar].skin >= 0) return playerCharConfig[currentChar].skin;
        foreach (var skin in Zolt.IS?.chars[currentChar].skins ?? [])
            if (playerSkins[skin.id] > 0 || !onlyAvail && (int)skin.copy <= minCopyright) return skin.id;
        return -1;
    }

    public int GetCurrentCharSkin(int currentChar) => GetCharSkin(currentChar, true) is >= 0 and var own ? own : GetCharSkin(currentChar, false);

    /// <summary>The profile card of a player.</summary>
    public struct UserStatistic
    {
        public int playerId;
        public string uid;
        public int playerRating, playerFrags, playerDead, battles, wins;
        public string playerName, clanName;
        public int playerLevel, playTime, playerLevelIndex, playerExp, curchar, curskin;
        public int[] curclothes;
    }

    public UserStatistic GetLocalStatistic() => new()
    {
        playerId = playerId, uid = Zolt.SN?.playerUID ?? "", playerRating = playerRating, playerFrags = playerFrags, playerDead = playerDead,
        playerName = playerName, clanName = clan?.name ?? "", playerLevel = playerLevel, playTime = playTime, playerLevelIndex = playerLevelIndex,
        playerExp = playerExp, curchar = playerChar, curskin = playerSkin, curclothes = playerClothes,
    };

    // ---- the battle-royale ticket ----

    /// <summary>The end of the ticket, by the clock on the wall.</summary>
    public DateTime ArendaWeaponForBR;

    bool ArendaSet;

    /// <summary>A ticket that was found valid once stays so until the game is closed.</summary>
    public bool CheckTimeArendaWeapon() => ArendaSet |= ArendaWeaponForBR > Time.Local;
}
