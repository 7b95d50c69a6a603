namespace Vantor.Rooms;

/// <summary>The last byte of a client that ends its link by itself.</summary>
static class Farewell
{
    public const byte KeepSeat = 0, ForGood = 1;
}
