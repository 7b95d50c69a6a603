namespace Vantor.Game;

/// <summary>What a monster is about.</summary>
public enum MonsterBhv { idle, attackWalk, attackHit, attackShoot }
