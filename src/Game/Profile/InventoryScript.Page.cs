namespace Vantor.Game;

// What is open and chosen on the inventory page.
partial class InventoryScript
{
    const int ComparedSlots = 10;

    int _inventoryPageType;

    /// <summary>The part of the body whose clothes are shown.</summary>
    public int clothesTypeNum;

    public FastInventar selectedInventarItem, chosenInventarItem;

    /// <summary>What the character wears while something else is tried on.</summary>
    public int[] tempClothes = [];

    public string tempClothesStr => DataUtils.Join(tempClothes, ';');

    /// <summary>A kind of the catalogue; another page begins with nothing chosen.</summary>
    public int inventoryPageType
    {
        get => _inventoryPageType;
        set
        {
            if (_inventoryPageType == value) return;
            _inventoryPageType = value;
            clothesTypeNum = 0;
            selectedInventarItem = chosenInventarItem = new FastInventar(value, -1);
        }
    }

    /// <summary>Takes the chosen entry out of the slots; false if it was in one.</summary>
    public bool checkDublicate(IList<FastInventar> slots)
    {
        for (var i = 0; i < Math.Min(ComparedSlots, slots.Count); i++)
        {
            if (slots[i] != chosenInventarItem) continue;
            slots[i] = FastInventar.NONE;
            return false;
        }
        return true;
    }
}
