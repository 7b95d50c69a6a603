using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A bot that climbs the ladder of a gun race, on the client that runs it.</summary>
public class GunGameBotScript : BotScript
{
    public required GunGameController race { get; init; }

    public override FastInventar[] MakeInventory()
    {
        if (race.Ladder.Count == 0) return base.MakeInventory();
        return GunLadder.Slots([.. Enumerable.Repeat(FastInventar.NONE, PlayerScript.Slots)], race.Ladder, race.LevelOf(avatar));
    }

    public override void YouKilledPlayerFull(PlayerScript victim, short weaponType, int points, bool headshot)
    {
        if (race.HasClimbed(avatar))
        {
            avatar.slots.Fill(MakeInventory());
            avatar.ChoseFirstAvailWeapon();
            if (race.HasWon(avatar)) Net.Client.Raise(GunGameController.WonEvent, receivers: Receivers.All, cache: EventCache.Keep);
        }
        base.YouKilledPlayerFull(victim, weaponType, points, headshot);
    }
}
