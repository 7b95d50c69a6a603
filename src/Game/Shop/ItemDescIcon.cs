using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A catalogue entry in a list of rewards: its picture, name, count and rarity.</summary>
public class ItemDescIcon : Component
{
    int _itemId;

    public required EntryPicture tx;
    public Label? nameLabel, countLabel;
    public Sprite? rareSprite;

    /// <summary>The count's label shows the name.</summary>
    public bool countAsTitle;

    /// <summary>A weapon is shown as it is sold.</summary>
    public bool dontSkin;

    public InventarType itemType = InventarType.items;
    public string itemname = "";

    /// <summary>The number of an entry of the present kind.</summary>
    public int itemId
    {
        get => _itemId;
        set
        {
            _itemId = value;
            tx.Show(new FastInventar(itemType, value), dontSkin ? -1 : 0);
        }
    }

    public FastInventar fi
    {
        set
        {
            itemType = value.Type;
            if (Zolt.IS is { } catalogue)
            {
                itemname = catalogue.NameOf(value) ?? itemname;
                rareSprite?.Color = catalogue.getRareColor(catalogue.RarityOf(value));
            }
            if (countAsTitle) countLabel?.Text = itemname;
            nameLabel?.Text = itemname;
            itemId = value.Num;
        }
    }

    /// <summary>Only items are counted.</summary>
    public int count { set => countLabel?.Text = itemType == InventarType.items ? $"{value}" : ""; }

    public string countText { set => countLabel?.Text = value; }

    void OnTooltip(bool show)
    {
        if (show) Tooltip.Show(itemname);
        else Tooltip.Hide();
    }
}
