namespace Vantor.Game;

/// <summary>Where a monster was hit.</summary>
enum HitZone { None, Head, Left, Right }
