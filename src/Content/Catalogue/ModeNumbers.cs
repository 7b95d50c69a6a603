using Vantor.Game;

namespace Vantor.Content;

/// <summary>What single game types count with, beside the numbers that all have in the table of modes.</summary>
static class ModeNumbers
{
    public static GameTypeConfigObj For(GameType type) => type switch
    {
        _ => new GameTypeConfigObj(),
    };
}
