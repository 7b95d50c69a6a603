using Vantor.Rooms;

namespace Vantor.Engine;

/// <summary>A component whose state travels some times a second from the object's owner to everybody else.</summary>
public interface IStreamed
{
    void WriteState(StateWriter state);

    /// <summary>Reads the same values in the same order.</summary>
    void ReadState(StateReader state, MessageInfo info);
}
