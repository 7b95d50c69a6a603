using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A button with a price in the game's money. What the player cannot pay is red before he clicks.</summary>
public class PriceButton : BasePriceButton
{
    bool isMoney;
    int price;

    /// <summary>The coin, and what stands there where no money is meant.</summary>
    public required Sprite gold;
    public Picture? tx;

    public required Label text;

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
        if (center) Center(caption, gold, text);
    }

    protected override void OnEnable() => ShowWhetherDear();

    [Hears(Messages.MoneyChanged)] void ShowWhetherDear() => Show(isMoney && Zolt.GPS is { } profile && price > profile.playerMoney);
}
