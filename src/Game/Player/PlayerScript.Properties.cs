using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// What changes seldom travels as properties of the avatar's player.
partial class PlayerScript
{
    /// <summary>Tells the room what the avatar has reached and how it looks; only what has changed is sent.</summary>
    public void SynhronizePlayer()
    {
        if (!isLocal || !Net.Client.InRoom || owner is not { } player || Zolt.GPS is not { } profile) return;
        var table = new PropertyTable
        {
            [RoomKeys.Team] = team,
            [RoomKeys.Points] = points,
            [RoomKeys.Frags] = frags,
            [RoomKeys.Deaths] = deadTimes,
            [RoomKeys.Kills] = kills,
            [RoomKeys.Skin] = playerSkin,
            [RoomKeys.Clothes] = playerClothes,
            [RoomKeys.QuickSlots] = profile.FastInventarToBytes(Zolt.BCS is { rules.LivesByFinds: true } ? slots.Entries : null),
            [RoomKeys.MaxHealth] = maxHealth,
        };
        foreach (var (key, value) in player.Properties)
            if (table.TryGetValue(key, out var own) && DataUtils.IsEqual(own, value)) table.Remove(key);
        if (table.Count > 0) player.Write(table);
    }

    /// <summary>Takes over changed properties of the avatar's player, or all of them where none are given.</summary>
    public void _ReadSynhronizePlayer(PropertyTable? props)
    {
        if (isLocal || owner is not { } player) return;
        var news = props ?? player.Properties;
        ReadScore(news);
        if (news.ContainsKey(RoomKeys.Team)) SetTeam(Number(news, RoomKeys.Team, team));
        ReadCareer(news);
        vitals.HearMost(Number(news, RoomKeys.MaxHealth, maxHealth));
        ReadLook(news);
        if (news.GetValueOrDefault(RoomKeys.QuickSlots) is byte[] carried) ReadSynchFastInventory(GameParamsScript.FastInventarFromBytes(carried));
        ShowName(isUp);
    }

    static int Number(IReadOnlyDictionary<string, object?> table, string key, int otherwise) =>
        table.GetValueOrDefault(key) is int number ? number : otherwise;

    /// <summary>Dresses the avatar anew when its skin or its clothes have changed. Clothes are only told together with the skin.</summary>
    void ReadLook(IReadOnlyDictionary<string, object?> news)
    {
        if (news.GetValueOrDefault(RoomKeys.Skin) is not int look) return;
        var clothes = news.GetValueOrDefault(RoomKeys.Clothes) as string ?? playerClothes;
        if (Zolt.IS is { } catalogue && (uint)look < catalogue.skins.Count) BeCharacter(catalogue.FindCharFromSkin(look));
        _PlayerDressSkin(look, clothes);
    }

    // ---- finding avatars ----

    public static PlayerScript? FromId(int onlineId)
    {
        foreach (var entry in Zolt.BCS?.playersInfo ?? [])
            if (entry.onlineId == onlineId) return entry.ps;
        return null;
    }

    public static PlayerScript? FromRelay(Player? player)
    {
        if (player?.Tag is PlayerScript { IsAlive: true } avatar) return avatar;
        foreach (var entry in Zolt.BCS?.playersInfo ?? [])
            if (entry.ps is { } found && found.owner == player) return found;
        return null;
    }

    /// <summary>True if an avatar that this player's client steers lives within so many blocks of a place, even one that came a moment ago.</summary>
    public static bool IsAnyNear(Player player, Vector3 place, float reach) => Scenes.All<PlayerScript>()
        .Any(avatar => !avatar.dead && avatar.view?.Owner == player && Vector3.Distance(avatar.Transform.Position, place) <= reach);

    /// <summary>True for whoever may have hit something: he leads the room, or his client steers somebody here.</summary>
    public static bool TakesPart(in MessageInfo info) => info.Sender is not { IsLocal: false } player || player == Net.Client.Master
        || Scenes.All<Pawn>().Any(pawn => pawn.view?.Owner == player);

    // ---- places in messages ----

    /// <summary>A column of the world in 16 bits; the height is not told.</summary>
    public static short encodePosXZ(Vector3 position) =>
        (short)((int)MathF.Round(position.X) | (int)MathF.Round(position.Z) << 8);

    public static Vector3 decodePosXZ(short code) => new(code & 0xFF, 0, code >> 8 & 0xFF);
}
