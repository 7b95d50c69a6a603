using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>What a room message would say of its sender, for handlers that a client runs on itself.</summary>
public static class PMI
{
    public static MessageInfo Def => new(Net.Client.LocalPlayer, Net.Client.ServerTimestamp, Zolt.BCS?.ps?.view);
}
