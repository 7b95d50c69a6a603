namespace Vantor.Rooms;

/// <summary>An event that late joiners get, too.</summary>
sealed record KeptEvent(int Sender, byte Code, byte[] Frame);
