using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Holds the sticks and zones of the screen; keys and mouse move the sticks too.</summary>
public class TouchController : Component
{
    /// <summary>The first walks, the second aims and fires.</summary>
    public TouchStick[] sticks = [];

    public TouchZone[] zones = [];

    public TouchStick? GetStick(int index) => sticks.ElementAtOrDefault(index);
    public TouchZone? GetZone(int index) => zones.ElementAtOrDefault(index);

    protected override void OnStart()
    {
        Zolt.BCS?.tc = this;
        if (GetStick(ZoltInput.STICK_WALK) is { } walking) TouchKeys.Bind(walking, TouchKeys.Walk);
        if (GetStick(ZoltInput.STICK_FIRE) is { } firing) TouchKeys.Bind(firing, TouchKeys.Fire(static () => Zolt.BCS?.ps is { } avatar ? PointerAim.Way(avatar) : null));
    }

    /// <summary>Clears the presses after all updates: this object is older than the avatar, who would miss them otherwise.</summary>
    protected override void OnLateUpdate()
    {
        foreach (var stick in sticks) stick.EndFrame();
        foreach (var zone in zones) zone.EndFrame();
    }
}
