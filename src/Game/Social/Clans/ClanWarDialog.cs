using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Asks where two clans shall fight, and which members of his own the player takes along; then it leads there.</summary>
public sealed class ClanWarDialog : Component
{
    public const string ObjectName = "dialog_clanwar";

    int p1, p2;
    ObjectsHolderScript.BuiltInMap[] maps = [];

    public required UIPopupListEx map;

    /// <param name="p1">The numbers of the two clans, the smaller first.</param>
    public void Open(int p1, int p2)
    {
        (this.p1, this.p2) = (p1, p2);
        maps = Zolt.OH?.findMaps(GameType.clanwar, botMode: false) ?? [];
        map.items = [.. maps.Select(static one => Localize.buildinMapName.ElementAtOrDefault(one.Id) ?? one.name)];
        map.value = map.items.FirstOrDefault();
        Clans.Refresh(static answer => Clans.TakeOwn(answer), force: false);         // his mates are called too
    }

    public void onBtn()
    {
        if (maps.ElementAtOrDefault(map.items.IndexOf(map.value ?? "")) is not { } chosen || Zolt.GPS is not { } profile) return;
        Object.Get<ModalChild>()?.CloseOk();
        if (profile.clan is { players: > 1 }) InviteOnlineDialog.Open(profile.clanWarConfig.teamMinCount, mates => Fight(chosen, mates), InviteOnlineDialog.ForClanWar);
        else Fight(chosen, []);
    }

    void Fight(ObjectsHolderScript.BuiltInMap chosen, string[] mates) =>
        OnlineManager.instance?.PlayClanWar(new() { gameType = GameType.clanwar, roomMapNumber = chosen.Id, maxPlayers = 20 }, p1, p2, mates);
}
