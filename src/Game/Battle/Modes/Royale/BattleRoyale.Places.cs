using Vantor.Engine;

namespace Vantor.Game;

// Who still lives, and which place everybody else has reached.
partial class BattleRoyale
{
    readonly Survivors survivors = new();

    /// <summary>How many still live, which is also the place that the next one to fall gets.</summary>
    public int numberDead => survivors.Living;

    /// <summary>The local player's place is good enough.</summary>
    public bool win => RatingPlace() < (Zolt.GPS?.victoryThreshold ?? 0);

    /// <summary>0 for the best. Those who have left the room keep theirs.</summary>
    public override int RatingPlace() => battle.ps is { } own ? survivors.PlaceOf(own.onlineId) - 1 : 0;

    public override void PlayerBecomeDead(PlayerScript avatar)
    {
        // The word of a fall on a dead link comes late, after the property that tells its time.
        survivors.Fall(avatar.onlineId, avatar.owner?.TryGet(RoomKeys.FellAt, out double at) == true ? at : avatar.diedAt);
        base.PlayerBecomeDead(avatar);
        TakePlaces();
        if (avatar.isLocal) ShowScore();
    }

    /// <summary>
    /// Counts an avatar that has come. After a broken link all come anew, also those of the fallen; a bot that fell only on the dead link lives.
    /// </summary>
    public override void PlayerSpawned(PlayerScript avatar)
    {
        if (avatar.isLocal) interestZones?.Listen(avatar.Transform.Position, reconnect: true);
        if (avatar.owner is { } player && player.TryGet(RoomKeys.FellAt, out double at)) survivors.Fall(avatar.onlineId, at);
        else survivors.Return(avatar.onlineId);
    }

    void Count()
    {
        if (Net.Client.InRoom && !battle.isReconnecting) survivors.Call(Present(), Net.Client.ServerTime);
        TakePlaces();
    }

    static int[] Present() => [.. Scenes.All<PlayerScript>().Where(static avatar => avatar is { IsAlive: true, dead: false }).Select(static avatar => avatar.onlineId)];

    void TakePlaces()
    {
        foreach (var entry in battle.playersInfo) entry.deadTime = survivors.PlaceOf(entry.onlineId);
        battle.RebuildPlayersTable(true);
    }
}
