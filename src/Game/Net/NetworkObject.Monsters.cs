using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Monsters of the map's spawn points: the master decides when one comes, and whose client runs it.
partial class NetworkObject
{
    /// <summary>Asks for the monster of a spawn point; it comes if it has been dead for long enough.</summary>
    public void RequestToRespawnMonster(int point) => Call(nameof(_RequestToRespawnMonster), Receivers.All, point);

    /// <summary>Tells that the monster of a spawn point has died.</summary>
    public void MonsterDead(int point) => Call(nameof(_MonsterDead), Receivers.All, point);

    /// <summary>Makes a monster that this client runs.</summary>
    public static MonsterScript? SummonMonster(Vector3 position, string name) =>
        Net.Instantiate(name, position, Quaternion.Identity)?.Get<MonsterScript>();

    [RoomMessage(From.Master)]
    void _RequestToRespawnMonster(int point)
    {
        if (!Net.Client.IsMaster || Zolt.WHS is not { } world || world.monsterRespawnS.ElementAtOrDefault(point) is not { } place) return;
        var people = battle.playersInfo.Where(static entry => entry is { ps: not null, pp: not RelayBotPlayer }).ToArray();
        if (HasMonster(point) || Time.Now - world.monsterLastDieTime[point] < place.SecondsToRespawn) Call(nameof(_MonsterAlifeYet), Receivers.All, point);
        else if (people.Length > 0) Call(nameof(_OrderToCreateMonster), Receivers.All, point, Chance.OneOf(people).onlineId);
    }

    static bool HasMonster(int point)
    {
        foreach (var monster in MonsterScript.All)
            if (!monster.dead && monster.createdFromRespawnNum == point) return true;
        return false;
    }

    [RoomMessage(From.Master)] void _MonsterAlifeYet(int point) => Note(point, Time.Now + Occupied);

    [RoomMessage(From.Master)]
    void _OrderToCreateMonster(int point, int player)
    {
        if (HasMonster(point)) return;                   // or a master could have this client make one after the other
        Note(point, Time.Now + Occupied);
        if (player != battle.playerId || Zolt.WHS?.monsterRespawnS.ElementAtOrDefault(point) is not { } place) return;
        if (Zolt.OH?.monsterPrefabName.ElementAtOrDefault(place.type) is not { } kind) return;
        SummonMonster(place.Transform.Position, kind.name)?.SetRespawnNum(point);
    }

    /// <summary>Once for each monster, and not as long as it lives: saying so again and again would keep the next one away.</summary>
    [RoomMessage(From.Anyone)]
    void _MonsterDead(int point)
    {
        var last = Zolt.WHS?.monsterLastDieTime.ElementAtOrDefault(point) ?? 0;
        var isCounted = last > 0 && last <= Time.Now;
        if (!isCounted && !HasMonster(point)) Note(point, Time.Now);
    }

    static void Note(int point, float lastDeath)
    {
        if (Zolt.WHS is { } world && point >= 0 && point < world.monsterLastDieTime.Length) world.monsterLastDieTime[point] = lastDeath;
    }
}
