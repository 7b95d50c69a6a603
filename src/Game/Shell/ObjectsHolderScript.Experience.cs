namespace Vantor.Game;

partial class ObjectsHolderScript
{
    public int levelMaxAvail = Levels.Highest;

    /// <summary>The experience needed to be at a level; levels count from 0.</summary>
    public static int GetExp(int level) => Levels.Experience(level);

    public static int GetLevel(int exp) => Levels.Of(exp, Zolt.OH?.levelMaxAvail ?? Levels.Highest);

    /// <summary>The span of the level.</summary>
    public static int GetExpToLevelUp(int currentLevel, int exp) => GetExp(currentLevel + 1) - Begin(currentLevel, exp);

    /// <summary>What has been gained within the level.</summary>
    public static int GetExpFromLevelUp(int currentLevel, int exp) => exp - Begin(currentLevel, exp);

    /// <summary>The share of the level that has been reached.</summary>
    public static float GetExpToLevelUpAlpha(int level, int exp) => (float)GetExpFromLevelUp(level, exp) / GetExpToLevelUp(level, exp);

    /// <summary>Someone with less experience than his level needs is counted from the start.</summary>
    static int Begin(int level, int exp) => exp < GetExp(level) ? 0 : GetExp(level);
}
