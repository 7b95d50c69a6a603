namespace Vantor.Game;

/// <summary>What strikes the world.</summary>
public enum SoundHitType { bullet, axe, footSteps, breaking }
