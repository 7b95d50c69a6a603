using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Vantor.Engine;

namespace Vantor.Game;

public static class AuxFunc
{
    const int Teams = 4;

    /// <summary>32 lower-case hexadecimal characters: what signs requests and replies.</summary>
    public static string GetMD5(string text) => GetMD5(Encoding.UTF8.GetBytes(text));

    public static string GetMD5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>Signs a request's fields, in whichever order they come.</summary>
    /// <param name="before">Whatever else is signed, ahead of them.</param>
    public static string Signature(IEnumerable<(string Key, string Value)> fields, string secret, string before = "")
    {
        var sorted = fields.OrderBy(static field => field.Key, StringComparer.Ordinal);
        return GetMD5(before + string.Concat(sorted.Select(static field => $"{field.Key}={field.Value}")) + secret);
    }

    public static byte[] Zip(string text)
    {
        var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionMode.Compress)) gzip.Write(Encoding.UTF8.GetBytes(text));
        return packed.ToArray();
    }

    /// <exception cref="InvalidDataException">That was never packed.</exception>
    public static string Unzip(byte[] packed)
    {
        using var text = new StreamReader(new GZipStream(new MemoryStream(packed), CompressionMode.Decompress), Encoding.UTF8);
        return text.ReadToEnd();
    }

    /// <summary>The team for one who joins: the fewer players one has, the likelier it is. A team of 0 is none.</summary>
    public static int RandomSelectWithChance(int[] players)
    {
        var sum = players.Sum();
        var draw = Chance.Between(0, players.Sum(Weight));
        for (var team = 0; team < Teams; team++)
        {
            if (players[team] > 0 && draw >= 0 && draw <= Weight(players[team])) return team;
            draw -= Weight(players[team]);
        }
        return 0;

        int Weight(int count) => count == 0 ? 0 : sum - count;
    }
}
