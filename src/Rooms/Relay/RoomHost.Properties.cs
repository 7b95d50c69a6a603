namespace Vantor.Rooms;

sealed partial class RoomHost
{
    /// <summary>The properties that a room is made with.</summary>
    public void Prepare(ref PacketReader first) => properties.Merge(ref first);

    /// <summary>One write is one notice for everybody, the writer included: the order in which they arrive here decides.</summary>
    void WriteRoom(Seat writer, ref PacketReader changes)
    {
        var table = properties.Merge(ref changes);
        Begin(Frame.RoomProperties).Int(writer.Actor).Raw(table);
        ToAll();
        if (ChangesListing(table)) ListingChanged();
    }

    bool ChangesListing(ReadOnlySpan<byte> table)
    {
        var changes = new PacketReader(table);
        for (var left = changes.Short(); left > 0; left--)
        {
            if (lobbyKeys.Contains(changes.Text())) return true;
            changes.RawValue();
        }
        return false;
    }

    void WritePlayer(Seat writer, ref PacketReader changes)
    {
        Begin(Frame.PlayerProperties).Int(writer.Actor).Raw(writer.Properties.Merge(ref changes));
        ToAll();
    }

    void SetVisible(bool visible)
    {
        Visible = visible;
        Begin(Frame.RoomVisible).Bool(visible);
        ToAll();
        ListingChanged();
    }

    void SetOpen(bool open)
    {
        Open = open;
        Begin(Frame.RoomOpen).Bool(open);
        ToAll();
        ListingChanged();
    }

    void Reserve(string[] userIds)
    {
        reserved.Clear();
        foreach (var userId in userIds)
            if (!seats.Exists(seat => seat.UserId == userId)) reserved.Add(userId);
        TellReserved();
    }

    void TellReserved()
    {
        Begin(Frame.RoomReserved).Texts(reserved);
        ToAll();
    }
}
