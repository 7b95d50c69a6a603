namespace Vantor.Rooms;

/// <summary>Why a link ended or never came about.</summary>
public enum LossCause { Unreachable = 1, Timeout = 2, EndedByServer = 1043 }
