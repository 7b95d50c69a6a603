using System.Diagnostics.CodeAnalysis;

namespace Vantor.Rooms;

/// <summary>A room or a player: something with properties that all clients see.</summary>
public abstract class PropertyOwner
{
    PropertyTable own = [];

    /// <summary>Own writes that have not come back yet, by key: until they do, the own copy is newer than what arrives.</summary>
    readonly Dictionary<string, int> underWay = [];

    /// <summary>None for a record that is never sent.</summary>
    internal RoomClient? Client { get; init; }

    public IReadOnlyDictionary<string, object?> Properties => own;

    /// <summary>The value if it is there and of this type.</summary>
    public bool TryGet<T>(string key, [MaybeNullWhen(false)] out T value)
    {
        value = default;
        if (!own.TryGetValue(key, out var found) || found is not T fitting) return false;
        value = fitting;
        return true;
    }

    /// <summary>Merges the changes into the own copy at once and sends them; none takes a key away.</summary>
    public void Write(PropertyTable changes)
    {
        if (Client is { } client && !client.Carry(this, changes)) return;
        foreach (var (key, value) in changes) Store(key, value);
    }

    public void Write(string key, object? value) => Write(new PropertyTable { [key] = value });

    /// <summary>Changes the own copy alone.</summary>
    public void RemoveLocally(string key)
    {
        own.Remove(key);
        underWay.Remove(key);
    }

    /// <summary>Takes another table in place of the present one, without telling anybody.</summary>
    protected internal void Replace(PropertyTable table)
    {
        underWay.Clear();
        own = [];
        foreach (var (key, value) in table) Store(key, value);
    }

    internal void AwaitReturn(PropertyTable changes)
    {
        foreach (var key in changes.Keys) underWay[key] = underWay.GetValueOrDefault(key) + 1;
    }

    /// <summary>A write has come back, or another's has arrived.</summary>
    internal void Arrived(PropertyTable changes, bool ownWrite)
    {
        foreach (var (key, value) in changes)
        {
            var waiting = underWay.GetValueOrDefault(key);
            if (ownWrite)
            {
                if (waiting == 0) continue;                  // forgotten meanwhile
                if (--waiting == 0) underWay.Remove(key);
                else underWay[key] = waiting;
            }
            if (waiting == 0) Store(key, value);             // also the last own one: the relay may have refused it
        }
    }

    void Store(string key, object? value)
    {
        if (value is null) own.Remove(key);
        else own[key] = value;
    }
}
