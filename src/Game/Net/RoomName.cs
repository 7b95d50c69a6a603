namespace Vantor.Game;

/// <summary>The name of a room: six digits by which everybody in the lobby knows what is played there, and free text behind them.</summary>
/// <param name="Kind">A <see cref="SubGameType"/>; in a mission's room the mission's kind.</param>
/// <param name="Level">The level's index of the player who made it.</param>
/// <param name="Seed">All clients of the room draw the same from it.</param>
public readonly record struct RoomName(GameType Type, int Kind, int Level, int Seed, string Rest = "")
{
    public const int EndOfSeeds = 4095;

    const int HeadLength = 6;

    /// <summary>How the players came together; missions know no such thing.</summary>
    public SubGameType SubType => Type != GameType.mission && Enum.IsDefined((SubGameType)Kind) ? (SubGameType)Kind : SubGameType.auto;

    /// <summary>Takes any name: other programs may have made a room too. What is missing or no digit counts 0.</summary>
    public static RoomName Read(string? name)
    {
        name ??= "";
        return new((GameType)Number(0, 1), Number(1, 1), Number(2, 2), Number(4, 2), name.Length > HeadLength ? name[HeadLength..] : "");

        int Number(int place, int length) =>
            name.Length < place + length ? 0 : Math.Max(0, ServerScript.DecodeServerCode(name.Substring(place, length)));
    }

    public override string ToString() =>
        $"{ServerScript.GetServerCode((int)Type, 1)}{ServerScript.GetServerCode(Kind, 1)}{ServerScript.GetServerCode(Level, 2)}{ServerScript.GetServerCode(Seed, 2)}{Rest}";
}
