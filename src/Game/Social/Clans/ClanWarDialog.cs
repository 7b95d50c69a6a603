using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Where two clans fight; then it leads there.</summary>
public sealed class ClanWarDialog : Component
{
    public const string ObjectName = "dialog_clanwar";

    int p1, p2;
    ObjectsHolderScript.BuiltInMap[] maps = [];

    public required LRButton map;

    /// <param name="p1">The numbers of the two clans, the smaller first.</param>
    public void Open(int p1, int p2)
    {
        (this.p1, this.p2) = (p1, p2);
        maps = Zolt.OH?.findMaps(GameType.clanwar, botMode: false) ?? [];
        map.PreSet(0, [.. maps.Select(static one => Localize.buildinMapName.ElementAtOrDefault(one.Id) ?? one.name)]);
        Clans.Refresh(static answer => Clans.TakeOwn(answer), force: false);         // his mates are called too
    }

    public void onBtn()
    {
        if (maps.ElementAtOrDefault(map.index) is not { } chosen) return;
        Object.Get<ModalChild>()?.CloseOk();
        OnlineManager.instance?.PlayClanWar(new() { gameType = GameType.clanwar, roomMapNumber = chosen.Id, maxPlayers = 20 }, p1, p2);
    }
}
