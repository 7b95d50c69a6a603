namespace Vantor.Game;

/// <summary>Clothing that takes a share of every hit; a whole set of it takes more from one kind of weapon.</summary>
public sealed class ArmorDescObj : DressDescObj
{
    public enum SetKind { None, Set1, Set2, Set3, Set4, Set5 }
    public enum SetPerk { pistol = 1, shotgun, assault, machinegun, tactical }

    /// <summary>Percent.</summary>
    public float armor;

    public SetKind setKind;
    public SetPerk setPerk;

    /// <summary>Percent on top.</summary>
    public float perkAmmount;
}
