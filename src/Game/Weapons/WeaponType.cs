namespace Vantor.Game;

/// <summary>What killed, where it was no weapon of the catalogue.</summary>
public enum WeaponType : short { Melee = -1, Kick = -2, Grenade = -3, Bot = -4, LandMine = -5, Gravity = -10 }
