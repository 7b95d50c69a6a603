namespace Vantor.Game;

/// <summary>A case: opened with keys, for something by chance.</summary>
public class CaseDescObj : ItemDescObj
{
    public int needKeyCount;
}
