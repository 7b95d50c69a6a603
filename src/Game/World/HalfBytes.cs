namespace Vantor.Game;

/// <summary>Values from 0 to 15, two in each byte: the one at the even place in its lower half.</summary>
static class HalfBytes
{
    public static int Get(byte[] pairs, int at) => pairs[at >> 1] >> Shift(at) & 15;

    public static void Set(byte[] pairs, int at, int value)
    {
        ref var pair = ref pairs[at >> 1];
        pair = (byte)(pair & 0xF0 >> Shift(at) | (value & 15) << Shift(at));
    }

    static int Shift(int at) => (at & 1) * 4;
}
