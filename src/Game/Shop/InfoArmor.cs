using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>What a piece of armour stops, and the other pieces of its set.</summary>
public sealed class InfoArmor : Component
{
    public required Label armor, setArmor;
    public required EntryPicture[] iconsset;

    /// <param name="piece">None hides it all.</param>
    /// <param name="tab">The part of the body, counted from 1.</param>
    public void Show(InventoryScript catalogue, ArmorDescObj? piece, int tab)
    {
        Object.ActiveSelf = piece is not null;
        if (piece is null) return;
        armor.Text = piece.armor > 0 ? string.Format(Localize.ui_infoarmor[tab - 1], piece.armor) : "";
        var isOfSet = piece.setKind != ArmorDescObj.SetKind.None;
        setArmor.Text = isOfSet ? string.Format(Localize.ui_infoarmorperk[(int)piece.setKind - 1], piece.perkAmmount + piece.armor) : "";
        SetIcons(isOfSet ? [.. catalogue.dressItems.OfType<ArmorDescObj>().Where(other => other.setKind == piece.setKind && other != piece)] : []);
    }

    void SetIcons(ArmorDescObj[] others)
    {
        foreach (var (place, icon) in iconsset.Index())
        {
            icon.Object.ActiveSelf = place < others.Length;
            if (place < others.Length) icon.Show(new FastInventar(InventarType.dress, others[place].id));
        }
    }
}
