namespace Vantor.Game;

/// <summary>A case that tells what may be in it, and how likely.</summary>
public sealed class BoxDescObj : CaseDescObj
{
    /// <param name="probMul">The weight of this line among all.</param>
    public sealed record BoxRecord(BoxInventarType type, RareType rare, int probMul = 1, int order = 0);

    public BoxRecord[] records = [];

    public static string Serialize(BoxRecord[] records) =>
        string.Join(';', records.Select(line => $"{(int)line.rare}:{line.type.ToShortString()}:{line.probMul}"));
}
