namespace Vantor.Rooms;

/// <summary>An object of the room as late joiners are told of it.</summary>
sealed class KeptObject(int maker, int creator, byte[] description, long order)
{
    /// <summary>The player who made it, even if it belongs to the room.</summary>
    public int Maker => maker;

    /// <summary>Late joiners make the objects in the order in which they came about.</summary>
    public long Order => order;

    /// <summary>Actor number, or 0 for an object that belongs to the master of the moment.</summary>
    public int Creator => creator;
    public byte[] Description => description;
    public byte Group { get; set; }
}
