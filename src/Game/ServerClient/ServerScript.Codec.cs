namespace Vantor.Game;

// Small numbers in short texts: room names, quick slots, settings. Fields have a fixed width, so that several can stand in one text.
public partial class ServerScript
{
    /// <summary>The digits 0 to 63. Clients and servers share the order: stored quick slots and room names depend on it.</summary>
    public static readonly string serverCodes = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ-_";

    const char NoNumber = '%';

    /// <param name="needRazm">The least number of characters; 0 takes as many as the number needs.</param>
    public static string GetServerCode(int num, int needRazm)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(num);
        var code = "";
        do
        {
            code = serverCodes[num % 64] + code;
            num /= 64;
        }
        while (num > 0);
        return code.PadLeft(needRazm, serverCodes[0]);
    }

    public static string GetServerCode(int[] num, int needRazm) =>
        string.Concat(num.Select(one => one < 0 ? new string(NoNumber, needRazm) : GetServerCode(one, needRazm)));

    public static int DecodeServerCode(string code)
    {
        var number = 0;
        foreach (var digit in code) number = number * 64 + serverCodes.IndexOf(digit);
        return number;
    }

    public static int[] DecodeServerCode(string code, int needRazm) =>
        [.. code.Chunk(needRazm).Select(field => field[0] == NoNumber ? -1 : DecodeServerCode(new string(field)))];
}
