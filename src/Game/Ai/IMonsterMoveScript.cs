using System.Numerics;

namespace Vantor.Game;

/// <summary>Carries a monster or a bot over the map.</summary>
public interface IMonsterMoveScript
{
    /// <summary>How it goes, in units a second.</summary>
    Vector3 moveDirection { get; }

    void SetPathFinderParams(float runSpeed);

    /// <summary>One frame of the way there; its owner calls it every frame.</summary>
    /// <param name="recalculation">Looks for a new way more often.</param>
    void WalkingFollowTarget(Vector3 target, bool recalculation);

    void Stop();
}
