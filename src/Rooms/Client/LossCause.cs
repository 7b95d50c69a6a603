namespace Vantor.Rooms;

/// <summary>Why a link ended or never came about.</summary>
public enum LossCause { Unreachable = 1023, Timeout = 1040, EndedByServer = 1043 }
