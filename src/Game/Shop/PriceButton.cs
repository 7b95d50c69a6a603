using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A button with a price in the game's money. What the player cannot pay is red before he clicks.</summary>
public class PriceButton : BasePriceButton
{
    const float Gap = 8;

    bool isMoney;
    int price;

    /// <summary>The coin, and what stands there where no money is meant.</summary>
    public required Sprite gold;
    public Picture? tx;

    public required Label text;

    /// <summary>Says before the coin what is bought.</summary>
    public Label? caption;

    /// <summary>Keeps coin and price side by side in the middle.</summary>
    public bool center;

    public override bool isGold
    {
        get => isMoney;
        set
        {
            isMoney = value;
            gold.Object.ActiveSelf = value;
            tx?.Object.ActiveSelf = !value;
        }
    }

    public override int value
    {
        set
        {
            if (!isMoney) return;
            price = value;
            text.Text = Purse.Text(value);
            ShowWhetherDear();
        }
    }

    protected override void OnUpdate()
    {
        if (center) Reposition();
    }

    protected override void OnEnable() => ShowWhetherDear();

    void MoneyUpdate() => ShowWhetherDear();

    void ShowWhetherDear() => Show(isMoney && Zolt.GPS is { } profile && price > profile.playerMoney);

    /// <summary>The caption, the coin and the price, with gaps, together in the middle of the button.</summary>
    public void Reposition()
    {
        var words = caption is null ? 0 : caption.Bounds.Size.X + Gap;
        float coin = isMoney ? gold.Bounds.Size.X + Gap : 0, amount = text.Bounds.Size.X;
        var half = (words + coin + amount) / 2;
        if (caption is not null) Place(caption.Transform, (words - Gap) / 2 - half);
        Place(gold.Transform, words + (coin - Gap) / 2 - half);
        Place(text.Transform, half - amount / 2);
    }

    static void Place(Transform transform, float x)
    {
        if (transform.LocalPosition.X != x) transform.LocalPosition = transform.LocalPosition with { X = x };
    }
}
