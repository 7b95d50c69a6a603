namespace Vantor.Game;

public static class InventoryDressDesc
{
    /// <summary>What each of a character's clothes slots is for.</summary>
    public static readonly DressGroup[] drawItemsOrder =
        [DressGroup.head, DressGroup.body, DressGroup.foot, DressGroup.spine, DressGroup.forearm, DressGroup.shoulder, DressGroup.nimb];
}
