using System.Security.Cryptography;
using System.Text;

namespace Vantor.Game;

public static class AuxFunc
{
    /// <summary>32 lower-case hexadecimal characters: what signs requests and replies.</summary>
    public static string GetMD5(string text) => GetMD5(Encoding.UTF8.GetBytes(text));

    public static string GetMD5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
}
