namespace Vantor.Rooms;

/// <summary>Properties of a room or player, or changes to them, in which none takes a key away.</summary>
public sealed class PropertyTable : Dictionary<string, object?>
{
    public PropertyTable() { }
    public PropertyTable(IEnumerable<KeyValuePair<string, object?>> entries) : base(entries) { }
}
