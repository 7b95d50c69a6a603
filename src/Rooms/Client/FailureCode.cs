namespace Vantor.Rooms;

/// <summary>Why a room could not be entered.</summary>
public enum FailureCode { NoSuchRoom = 1, Closed, Full, SeatGone, BadName, WrongWord, TooOften }
