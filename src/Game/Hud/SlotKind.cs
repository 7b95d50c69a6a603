namespace Vantor.Game;

/// <summary>What a quick slot takes.</summary>
public enum SlotKind { MELEE = 1, PISTOL, GUN, EXPLOSIVE, ITEM, ANY, SPEC }
