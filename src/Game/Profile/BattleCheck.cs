namespace Vantor.Game;

/// <summary>The check value that goes with a battle's report; client and server share the addend.</summary>
public static class BattleCheck
{
    public static string Of(int number, int addend)
    {
        var digits = $"{unchecked(number + addend):X}";
        return $"{digits.Sum(digit => digit):X}";
    }
}
