namespace Vantor.Game;

/// <summary>A case: opened with keys, for something by chance.</summary>
public class CaseDescObj : ItemDescObj
{
    public int needKeyCount;

    /// <summary>All that may be in it; <see cref="CaseBox.Contents"/> tells what it can give to somebody.</summary>
    public BoxRecord[] records = [];
}
