namespace Vantor.Game;

public static class Purse
{
    /// <summary>Tells the player if he has too little; nothing is asked of the server then.</summary>
    public static bool CanPay(GameParamsScript profile, long price)
    {
        if (profile.playerMoney >= price) return true;
        TeskUI.MessageBox(Localize.no_money);
        return false;
    }
}
