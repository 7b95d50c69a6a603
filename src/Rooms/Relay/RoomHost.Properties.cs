namespace Vantor.Rooms;

sealed partial class RoomHost
{
    /// <summary>The properties that a room is made with.</summary>
    public void Prepare(ref PacketReader first, string maker) => properties.Merge(ref first, maker);

    /// <summary>
    /// One write is one notice for everybody, the writer included: the order in which they arrive here decides. Some keys are the master's,
    /// or anybody could send the room to another map or lock it; and what is said of an object, as "bot@1234", is its owner's.
    /// </summary>
    void WriteRoom(Seat writer, ref PacketReader changes)
    {
        if (Master != writer.Actor && HasAny(new PacketReader(changes.Rest).RawTable(), key => IsAnothers(key, writer)))
        {
            properties.WriteBack(Begin(Frame.RoomProperties).Int(writer.Actor), changes.RawTable());
            writer.Session?.Send(frame.Written);
            return;
        }
        var table = properties.Merge(ref changes, writer.UserId);
        Begin(Frame.RoomProperties).Int(writer.Actor).Raw(table);
        ToAll();
        if (HasAny(table, lobbyKeys.Contains)) ListingChanged();
    }

    bool IsAnothers(string key, Seat writer)
    {
        if (masterKeys.Contains(key) || Array.Exists(masterPrefixes, prefix => key.StartsWith(prefix, StringComparison.Ordinal))) return true;
        var ofObject = key.LastIndexOf('@') + 1;
        return ofObject > 0 && ushort.TryParse(key.AsSpan(ofObject), out var viewId) && OwnerOf(viewId) is > 0 and var owner && owner != writer.Actor;
    }

    static bool HasAny(ReadOnlySpan<byte> table, Predicate<string> which)
    {
        var changes = new PacketReader(table);
        for (var left = changes.Short(); left > 0; left--)
        {
            if (which(changes.Text())) return true;
            changes.RawValue();
        }
        return false;
    }

    void WritePlayer(Seat writer, ref PacketReader changes)
    {
        Begin(Frame.PlayerProperties).Int(writer.Actor).Raw(writer.Properties.Merge(ref changes, writer.UserId));
        ToAll();
    }

    // ---- what the master alone decides; others who try are told the valid value ----

    void SetVisible(Seat writer, bool visible)
    {
        var decides = Master == writer.Actor;
        if (decides) Visible = visible;
        Begin(Frame.RoomVisible).Bool(Visible);
        TellDecision(writer, decides);
    }

    void SetOpen(Seat writer, bool open)
    {
        var decides = Master == writer.Actor;
        if (decides) Open = open;
        Begin(Frame.RoomOpen).Bool(Open);
        TellDecision(writer, decides);
    }

    void Reserve(Seat writer, string[] userIds)
    {
        var decides = Master == writer.Actor;
        if (decides)
        {
            reserver = writer.Actor;
            reserved.Clear();
            foreach (var userId in userIds)
                if (!seats.Exists(seat => seat.UserId == userId)) reserved.Add(userId);
        }
        Begin(Frame.RoomReserved).Texts(reserved);
        TellDecision(writer, decides);
    }

    void TellDecision(Seat writer, bool decides)
    {
        if (!decides)
        {
            writer.Session?.Send(frame.Written);
            return;
        }
        ToAll();
        ListingChanged();
    }

    void TellReserved()
    {
        Begin(Frame.RoomReserved).Texts(reserved);
        ToAll();
    }

    /// <summary>Reserved seats are kept by somebody, and not for ever.</summary>
    void EndReservations(Seat leaver)
    {
        if (reserver != leaver.Actor || reserved.Count == 0) return;
        reserved.Clear();
        TellReserved();
    }
}
