using System.Globalization;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The player's money and what it is asked for.</summary>
public static class Purse
{
    const float DoubleClick = 0.5f;

    /// <summary>Thousands stand apart, but stay in one line.</summary>
    static readonly NumberFormatInfo grouped = new() { NumberGroupSeparator = "\u00A0" };

    public static string Text(long money) => money.ToString("#,0", grouped);

    /// <summary>False for the second of a double click: where a button stays and sells the next step, he means one of them.</summary>
    /// <param name="clickedAt">Below 0 before the first click.</param>
    public static bool IsNewClick(ref float clickedAt)
    {
        var isNew = clickedAt < 0 || Time.Real - clickedAt > DoubleClick;
        clickedAt = Time.Real;
        return isNew;
    }

    /// <summary>Tells the player if he has too little; nothing is asked of the server then.</summary>
    public static bool CanPay(GameParamsScript profile, long price)
    {
        if (profile.playerMoney >= price) return true;
        TeskUI.MessageBox(Localize.no_money);
        return false;
    }
}
