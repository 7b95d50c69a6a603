using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>What all games of two sides share: who belongs to which, and where each begins.</summary>
public abstract class TeamControllerBase : RoundGameType
{
    public const int Red = 0, Blue = 1;

    IReadOnlyList<SceneObject> respawnsRed = [], respawnsBlue = [];

    public override void Initialize()
    {
        if (respawnsRed.Count > 0) return;
        respawnsRed = Scenes.WithTag("RespawnRed");
        respawnsBlue = Scenes.WithTag("RespawnBlue");
    }

    /// <summary>The local player enters on that side.</summary>
    public abstract void EnterGame(int team);

    /// <summary>The place within the own side.</summary>
    public override int RatingPlace()
    {
        if (Zolt.BCS is not { OwnRow: { } own } battle) return 0;
        return battle.playersInfo.TakeWhile(entry => entry != own).Count(entry => entry.Team == own.Team);
    }

    public override Vector3 respawnPlace() => respawnPlaceForTeam(Zolt.BCS?.ps?.team ?? Red);

    public override Vector3 respawnPlaceForTeam(int team) => findSpawnPos(team);

    public Vector3 findSpawnPos(int team)
    {
        var places = team == Red ? respawnsRed : respawnsBlue;
        if (places.Count == 0) places = Scenes.WithTag("Respawn");
        return places.Count > 0 ? places[Random.Shared.Next(places.Count)].Transform.Position : Nowhere;
    }

    /// <summary>The side that the local player should join: the one he was given, or the one that needs him.</summary>
    public int DetectTeam()
    {
        if (Zolt.OH is { tempMap: { SubGameType: SubGameType.botpve, roomName: var room } }) return RoomName.Read(room).Seed & 1;      // all people
        var own = Net.Client.LocalPlayer;
        if (own.TryGet(RoomKeys.Team, out int given)) return given;
        return ChooseTeam(Net.Client.Players, own, Zolt.GPS?.rankStep ?? 0);
    }

    /// <summary>Red and blue by turns while few have one; later the side that is weaker by numbers and ratings.</summary>
    /// <param name="players">In order of joining.</param>
    internal static int ChooseTeam(IReadOnlyList<Player> players, Player own, int rankStep)
    {
        var placed = players.Count(static player => player.Properties.ContainsKey(RoomKeys.Team));
        if (placed <= players.Count / 2) return players.TakeWhile(player => player != own).Count() & 1;
        return Weight(Red) > Weight(Blue) ? Blue : Red;

        int Weight(int team) => players.Where(player => player.TryGet(RoomKeys.Team, out int of) && of == team)
            .Sum(player => Math.Max(1, player.TryGet(RoomKeys.PlayerRating, out short rating) ? rating : 0) / Math.Max(1, rankStep) + 1);
    }
}
