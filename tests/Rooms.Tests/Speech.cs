using System.Numerics;

namespace Vantor.Rooms.Tests;

/// <summary>What a client can say, byte by byte, also what no honest one would.</summary>
static class Speech
{
    public static byte[] Say(Frame kind, Action<PacketWriter> write)
    {
        var packet = new PacketWriter().Byte((int)kind);
        write(packet);
        return packet.Written.ToArray();
    }

    public static byte[] Join(string name, int timeToLive = 0, string room = "room") => Say(Frame.JoinOrCreate, packet => packet
        .Text(room).Byte(0).Int(timeToLive).Bool(true).Bool(true).Bool(true).Texts(["m"]).Texts([]).Text("").Texts(["9"]).Table(new PropertyTable { ["m"] = 1L })
        .Text(name).Table(new PropertyTable { ["nickname"] = name }));

    public static byte[] Create(int viewId, bool ofRoom = false, params object?[] data) => Say(Frame.Create, packet => packet
        .Short(viewId).Bool(ofRoom).Byte(0).Text("avatar").Vector(Vector3.One).Quaternion(Quaternion.Identity).Bool(true).Values(data));

    public static byte[] Keep(byte code, object? content) => Say(Frame.Event, packet => packet
        .Byte(code).Byte((int)EventCache.Keep).Byte((int)Receivers.Others).Count(0).Value(content));

    /// <summary>An object's state as its owner's client streams it.</summary>
    public static byte[] State(int viewId, int number, int value)
    {
        var state = new StateWriter();
        state.Write(value);
        state.EndPart();
        return Say(Frame.Stream, packet => packet.Short(viewId).Short(number).Int(0).Raw(state.Record));
    }

    public static byte[] Stream(int viewId, int length) => Say(Frame.Stream, packet => packet
        .Short(viewId).Short(60_000).Int(5).Raw(new byte[length]));
}
