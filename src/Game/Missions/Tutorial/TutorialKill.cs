using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Waits until all dummies of a group are broken.</summary>
public sealed class TutorialKill : Component
{
    int nnKilledNear;

    public TutorialPawn[] kills = [];

    public Handlers onKilledNear { get; private set; } = [];

    /// <summary>Called by a dummy that breaks.</summary>
    public void KilledNearPawn()
    {
        if (TutorialPawn.current is not { } broken || !kills.Contains(broken)) return;
        if (++nnKilledNear == kills.Length) onKilledNear.Run();
    }
}
