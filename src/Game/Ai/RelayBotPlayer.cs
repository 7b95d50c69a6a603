using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>
/// Stands for a bot wherever a room player is expected. Each client makes it for itself; its properties travel as a property of the
/// room under its name.
/// </summary>
public sealed class RelayBotPlayer : Player
{
    const int RatingSpread = 15, MostRating = 1500, ClothesSlots = 9;

    /// <summary>The player whose client runs the bot.</summary>
    public Player? realOwner { get; }

    public RelayBotPlayer(string name, NetView view) : base(name)
    {
        realOwner = view.Owner;
        if (realOwner is null)
        {
            Log.Error("Owner lost");
            return;
        }
        var rating = realOwner.TryGet(RoomKeys.PlayerRating, out short known) ? known : 0;
        Write(new PropertyTable
        {
            [RoomKeys.PlayerRating] = (short)Math.Clamp(rating + Chance.Next(-RatingSpread, RatingSpread), 0, MostRating),
            [RoomKeys.Weapon] = 0,
            [RoomKeys.Skin] = 0,
            [RoomKeys.Clothes] = string.Join(';', Enumerable.Repeat(-1, ClothesSlots)),
            [RoomKeys.Team] = view.Data is [int team, ..] ? team : 0,
        });
        if (view.Data is [_, PropertyTable more, ..]) Write(more);
        if (Net.Client.Room is { } room && room.TryGet<PropertyTable>(name, out var last)) Write(last);                 // it was here before
    }
}
