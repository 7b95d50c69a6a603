namespace Vantor.Game;

/// <summary>The part of the body that wears a piece of clothing.</summary>
public enum DressGroup { head = 0, hand = 1, shoulder = 3, foot = 5, spine = 7, body = 8, forearm = 9, nimb = 11 }
