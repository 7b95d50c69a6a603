using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A part of the tutorial's way. Only the newcomer himself sets it off: what he throws learns nothing.</summary>
public abstract class TutorialVolume : Component
{
    public bool once = true;

    protected override void OnTriggerEnter(Collider other)
    {
        if (Zolt.BCS?.ps is { IsAlive: true } own && other.Object == own.Object) Enter();
    }

    protected void Enter()
    {
        if (!Enabled) return;
        if (once) Enabled = false;
        Teach();
    }

    protected abstract void Teach();
}
