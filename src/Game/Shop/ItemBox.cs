using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>One kind of things that a box can give, with its chance.</summary>
public sealed class ItemBox : Component
{
    public required Label nameLabel, countLabel, rareLabel;

    /// <summary>One of its prizes stands for all.</summary>
    public required EntryPicture itemSprite;
    public required Sprite colorireSprite;

    public void Show(InventoryScript catalogue, BoxRecord line, int sum)
    {
        nameLabel.Text = Localize.T($"{line.type}");
        countLabel.Text = $"{MathF.Round(100f * line.probMul / sum)} %";
        rareLabel.Text = line.days > 0 ? string.Format(Localize.is_days_left, line.days) : Localize.ui_rarelabel[(int)line.rare];
        rareLabel.Color = colorireSprite.Color = catalogue.getRareColor(line.rare);
        itemSprite.Show(line.prizes[0].fi, offset: -1);
    }
}
