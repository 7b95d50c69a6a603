using System.Numerics;

namespace Vantor.Game;

/// <summary>Carries a monster or a bot over the map.</summary>
public interface IMonsterMoveScript
{
    /// <summary>How it goes, in units a second.</summary>
    Vector3 moveDirection { get; }

    /// <summary>Where it walks to before it turns; none while it has no way.</summary>
    Vector3? NextCorner => null;

    void SetPathFinderParams(float runSpeed);

    /// <summary>One frame of the way there; its owner calls it every frame.</summary>
    /// <param name="recalculation">Looks for a new way more often.</param>
    void WalkingFollowTarget(Vector3 target, bool recalculation);

    void Stop();

    /// <summary>Stops moving the body here: from now on another client does.</summary>
    void Slave() { }

    /// <summary>Sets it down somewhere else, on the ground near there.</summary>
    void SetPosition(Vector3 place) => throw new NotSupportedException($"{GetType().Name} can't leap.");

    /// <summary>False as long as it remembers that no way led there.</summary>
    bool IsReachable(Vector3 place) => true;
}
