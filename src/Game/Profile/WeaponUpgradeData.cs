namespace Vantor.Game;

/// <summary>The numbers of a weapon as it is set up.</summary>
public sealed class WeaponUpgradeData
{
    public const int Damage = 0, Accuracy = 1, Delay = 2, Clip = 3, Distance = 4, Count = 5;

    /// <summary>The level of each value.</summary>
    public int[] upgradeIndex = new int[Count];

    public float[] upgradeValue = new float[Count];
}
