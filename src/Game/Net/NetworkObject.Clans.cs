using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// The end of a clan war. Its master tells the game server first, and then everybody else says the same of the war that it names.
partial class NetworkObject
{
    public void SendClanWarEnd()
    {
        if (battle.gameTypeController is GTClanWar war) Zolt.GPS?.RequestJSON((int)ServerRequestCode.ClanWar, war.Result(), answer =>
        {
            if (Json.Int(answer?["clanid"]) is > 0 and var number) Call(nameof(_SendClanWarEnd), Receivers.Others, number);
        });
    }

    [RoomMessage(From.Master)]
    void _SendClanWarEnd(int number, MessageInfo info)
    {
        if (battle.gameTypeController is not GTClanWar war || battle.gameProcess != BattleControllerScript.GameProcess.end) return;
        if (!MayAnswer(info.Sender, nameof(_SendClanWarEnd))) return;            // a player who asked again and again would have everybody flood the game server
        var fields = war.Result();
        fields["clanid"] = $"{number}";
        Zolt.GPS?.Request((int)ServerRequestCode.ClanWar, fields, null);
    }
}
