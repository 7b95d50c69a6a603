namespace Vantor.Engine;

/// <summary>
/// Other clients may call this method through the object's <see cref="NetView"/>: those that the mark names, and nobody else. A parameter behind
/// the sent arguments receives the <see cref="Vantor.Rooms.MessageInfo"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RoomMessageAttribute(From from) : Attribute
{
    public From From => from;
}
