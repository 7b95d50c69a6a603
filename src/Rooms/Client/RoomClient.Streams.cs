namespace Vantor.Rooms;

public sealed partial class RoomClient
{
    const double LongestSilence = 2;             // seconds after which an unchanged record is repeated
    const int LongestStream = LoosePacket.LongestFrame - sizeof(int);          // the relay adds the sender's number

    readonly Dictionary<int, StreamRecord> streams = [];

    /// <summary>
    /// Counts the rounds of this client for all its objects together, and never starts anew: a lower number is always older.
    /// </summary>
    ushort streamNumber;

    void WriteStreams()
    {
        streamNumber++;
        stage.WriteStreams(this);
        Flush();
    }

    /// <summary>Sends an own object's record unless nothing has changed.</summary>
    public void SendStream(int viewId, StateWriter state)
    {
        if (!streams.TryGetValue(viewId, out var last)) streams[viewId] = last = new StreamRecord();
        if (clock() - last.SentAt < LongestSilence && state.Record.SequenceEqual(last.Bytes)) return;
        var time = ServerTimestamp;
        Begin(Frame.Stream).Short(viewId).Short(streamNumber).Int(time).Raw(state.Record);
        if (frame.Length > LongestStream)
        {
            Log($"Room: the stream of object {viewId} is not sent: {frame.Length} bytes are too many.");
            return;
        }
        last.Remember(state.Record);
        last.SentAt = clock();
        link?.SendLoose(frame.Written);
    }

    /// <summary>Somebody new needs every record, changed or not.</summary>
    void RepeatStreams()
    {
        foreach (var record in streams.Values) record.SentAt = double.NegativeInfinity;
    }

    void HearStream(ref PacketReader content, ArraySegment<byte> arrived)
    {
        var sender = content.Int();
        int viewId = content.Short();
        var number = content.Short();
        var time = content.Int();
        if (stage.Find(viewId) is not { } view) return;      // overtook the object's creation, or came after its end
        if (!streams.TryGetValue(viewId, out var last)) streams[viewId] = last = new StreamRecord();
        else if (last.Sender == sender && (short)(number - last.Number) <= 0) return;
        (last.Sender, last.Number) = (sender, number);
        stage.Read(view, new StateReader(arrived[content.Position..]), new MessageInfo(PlayerByActor(sender), time, view));
    }
}
