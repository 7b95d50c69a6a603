using System.Globalization;

namespace Vantor.Game;

/// <summary>The player's money and what it is asked for.</summary>
public static class Purse
{
    /// <summary>Thousands stand apart, but stay in one line.</summary>
    static readonly NumberFormatInfo grouped = new() { NumberGroupSeparator = "\u00A0" };

    public static string Text(long money) => money.ToString("#,0", grouped);

    /// <summary>Tells the player if he has too little; nothing is asked of the server then.</summary>
    public static bool CanPay(GameParamsScript profile, long price)
    {
        if (profile.playerMoney >= price) return true;
        TeskUI.MessageBox(Localize.no_money);
        return false;
    }
}
