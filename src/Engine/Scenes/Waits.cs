namespace Vantor.Engine;

/// <summary>Waits for seconds of game time.</summary>
public sealed record WaitSeconds(float Seconds);

/// <summary>Waits until the picture of this frame is finished.</summary>
public sealed record WaitEndOfFrame;

/// <summary>Anything else a routine can wait for; asked once a frame.</summary>
public interface IWait
{
    bool KeepWaiting { get; }
}
