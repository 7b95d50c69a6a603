namespace Vantor.Game;

/// <summary>What each key does in a battle. Letters and digits are their own codes; whoever needs a free key looks here.</summary>
public static class BattleKeys
{
    public const int
        Menu = ZoltInput.Escape,
        Scores = ZoltInput.Tab,
        Chat = ZoltInput.Return,
        TeamChat = 't',                  // where there are teams
        TakeAim = ZoltInput.RightButton,
        AimAtFoe = 'c',
        Reload = 'r',
        Throw = 'g',
        ThrowAtFoe = 'x',
        Take = 'e',
        Use = 'f',                       // doors, switches, vehicles: in and out
        Map = 'm',                       // where a battle has one
        NextWatched = 'n';               // while the player is dead for good

    /// <summary>The number of the quick slot that each key takes, in the order of the keys. In a vehicle the first four change seats.</summary>
    public static readonly (int Key, int Slot)[] Slots = [('1', 0), ('2', 1), ('3', 2), ('4', 3), ('5', 4), ('6', 5), ('q', 6), ('8', 7)];

    /// <summary>How many digits choose a seat, from 1 on.</summary>
    public const int Seats = 4;

    /// <summary>As it stands on the keyboard.</summary>
    public static string Letter(int key) => $"{char.ToUpperInvariant((char)key)}";
}
