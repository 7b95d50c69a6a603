using LiteNetLib;

namespace Vantor.Rooms;

sealed class SilentLogger : INetLogger
{
    public void WriteNet(NetLogLevel level, string line, params object[] arguments) { }
}
