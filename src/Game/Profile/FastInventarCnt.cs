namespace Vantor.Game;

/// <summary>So many of a catalogue entry: what every grant consists of.</summary>
public struct FastInventarCnt(InventarType type, int num, int count)
{
    public FastInventar fi = new(type, num);

    /// <summary>Pieces; for money the amount, for what is rented the days.</summary>
    public int cnt = count;
}
