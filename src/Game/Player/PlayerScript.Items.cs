using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Battle items: how many are left in this battle, and when the next may be used.
partial class PlayerScript
{
    public int itemCnt(FastInventar item) => 0;
    public bool canUse(FastInventar item) => true;
    public float nextItemUse(int item) => 0;

    [RoomMessage]
    public void _RestoreInventory(bool renew, MessageInfo info) { }

    public void BotRestoreInventory(bool renew) { }

    public FastInventar[] MakeBotInventory() => Object.Get<BotScript>()?.MakeInventory() ?? new FastInventar[Slots];
}
