using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A piece of clothing.</summary>
public class DressDescObj : IAsset
{
    public int id;
    public TexureRef? r;
    public GORef? go;
    public int needLevel;
    public DressGroup group;
    public bool hidden;
    public int price;
    public CaseType caseType;
    public int order;
    public RareType rareType;
    public CopyrightType copy;
}
