namespace Vantor.Game;

/// <summary>A family of ammunition.</summary>
public enum BulletGroup { none = -1, ammo, shells, rockets, rifle, sniper, secret }
