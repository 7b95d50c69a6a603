using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// A player who falls lies there until a friend helps him up. The place is a property of the player, so that those who come late know it too.
partial class Survival
{
    const float OutOfWorld = -10, RoomToLie = 10;

    readonly Dictionary<Player, SurvivalRespawnScript> markers = [];

    /// <summary>When this client last knew of somebody who stood.</summary>
    float stoodAt;

    static bool IsFallen(Player player) => player.Properties.ContainsKey(RoomKeys.Fallen);
    public override bool HasFallen(Player player) => IsFallen(player);

    /// <summary>Nobody can help the fallen up any more. Friends who are still on their way may, but only for as long as loading may take.</summary>
    bool IsHopeless(PlayerInfo[] players)
    {
        if (!IsFallen(Net.Client.LocalPlayer) || Array.Exists(players, static entry => entry.ps is not null && !IsFallen(entry.pp))) stoodAt = Time.Now;
        return players.Length > 0 && Array.TrueForAll(players, static entry => IsFallen(entry.pp))
            || Time.Now > Math.Max(enteredAt, stoodAt) + BattleControllerScript.LongestLoading;
    }

    public override void PlayerBecomeDead(PlayerScript avatar)
    {
        if (!avatar.isLocal || avatar.owner is not { } own) return;
        var place = avatar.Transform.Position.Y > OutOfWorld ? avatar.Transform.Position : respawnPlace();
        own.Write(RoomKeys.Fallen, Navigation.Nearest(place, RoomToLie) ?? place);
    }

    void MarkFallen()
    {
        var own = Net.Client.LocalPlayer;
        if (IsFallen(own) && battle.ps is { isInPlay: true }) own.Write(RoomKeys.Fallen, null);
        foreach (var entry in battle.playersInfo)
        {
            if (entry.ps is not { } avatar || markers.TryGetValue(entry.pp, out var marker) && marker.IsAlive) continue;
            if (!entry.pp.TryGet(RoomKeys.Fallen, out Vector3 place) || avatar.survivalRespawnPrefab?.Spawn(place) is not { } made) continue;
            if (made.Get<SurvivalRespawnScript>() is { } marked) (marked.fallen, markers[entry.pp]) = (avatar, marked);
        }
    }
}
