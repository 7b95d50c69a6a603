using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A game item or a special item.</summary>
public class ItemDescObj : IAsset
{
    /// <summary>Its number among the game items; special items keep none.</summary>
    public int id;

    /// <summary>The page of the shop.</summary>
    public int page;

    /// <summary>The icon.</summary>
    public TexureRef? r;

    /// <summary>The item as it stands in a battle.</summary>
    public GORef? go;

    /// <summary>The level from which it can be bought; the first is 1.</summary>
    public int needLevel;

    /// <summary>The numbers on its card.</summary>
    public int[] values = [];

    public ShopItemType itemType;

    /// <summary>The item also works where everybody fights everybody.</summary>
    public bool availInDM;

    /// <summary>The shop does not list it.</summary>
    public bool Hidden;

    /// <summary>How often the item can be used in a battle (the first number).</summary>
    public int[] maxUseCnt = [2, 6];

    public int price;
    public CaseType caseType;
    public int order;
    public RareType rareType;
}
