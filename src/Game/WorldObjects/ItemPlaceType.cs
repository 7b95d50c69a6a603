namespace Vantor.Game;

/// <summary>Where an item can be set down.</summary>
public enum ItemPlaceType { fourRotations, onFloor, onTheSide, onTheCeil, onTheItem, justUse, onAnyCube }
