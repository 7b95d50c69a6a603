using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Sells the player, for the money that he found in this battle, the weapons that he keeps ready in the menu.</summary>
public sealed class BuyStation : Component
{
    const float ShutterSpeed = 5;

    /// <summary>Seconds for which it stays open after the last customer.</summary>
    public float keepOpen = 1;

    /// <summary>Closes the station's window; to open, it slides up.</summary>
    public SceneObject? shutter;
    public float rise = 0.7f;

    PlayerScript? customer;
    float timeOpen;

    static int Price => Zolt.GPS?.buySetInMapPrice ?? 0;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Get<PlayerScript>() is { isLocal: true } own) customer = own;
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Object.Get<PlayerScript>() == customer) customer = null;
    }

    protected override void OnUpdate()
    {
        if (customer is { IsAlive: true, dead: false } buyer && Zolt.BCS is { } battle) Offer(buyer, battle);
        if (shutter is not { } moving) return;
        var height = timeOpen > Time.Now ? rise : 0;
        moving.Transform.LocalPosition = moving.Transform.LocalPosition with { Y = Blend.Lerp(moving.Transform.LocalPosition.Y, height, ShutterSpeed * Time.Delta) };
    }

    void Offer(PlayerScript buyer, BattleControllerScript battle)
    {
        var canBuy = buyer.Money >= Price;
        var colour = Zolt.IS?.getRareColor(RareType.standart) ?? Color.White;
        battle.hud?.ActivityMessage(Localize.Format("ui_buySetFor", Price) + (canBuy ? "" : ":"), colour, canBuy ? "" : Localize.T("no_money"), showKey: canBuy);
        if (!canBuy) return;
        timeOpen = Time.Now + keepOpen;
        if (ZoltInput.GetKeyDown(BattleKeys.Take)) BuySet(buyer, battle);
    }

    static void BuySet(PlayerScript buyer, BattleControllerScript battle)
    {
        if (Zolt.GPS is not { } profile) return;
        if (Zolt.ASS4?.buyStation is { } sound) Zolt.PlayClip(sound);
        FastInventar[] set = [.. profile.fastInventar];
        set[PlayerScript.MoneySlot] = new(InventarType.money, buyer.Money - Price);
        buyer.slots.Fill(set);
        buyer.RestoreInventory();
        buyer.ChoseFirstAvailWeapon();
        buyer.SynhronizePlayer();
        battle.hud?.SetItemIcon(fromPlayer: true);
        ZoltAnalytics.SendStat("UseBuyStation");
    }
}
