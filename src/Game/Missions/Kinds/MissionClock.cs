using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The time that a mission takes or gives, in seconds.</summary>
sealed class MissionClock(int seconds)
{
    float end = Time.Now + seconds;

    public bool IsOver => IsOverIn(0);

    public bool IsOverIn(float seconds) => Time.Now + seconds > end;

    /// <summary>Gives the whole time anew.</summary>
    public void Restart() => end = Time.Now + seconds;

    public void Show(UIHUD? hud)
    {
        if (hud is null) return;
        hud.timer.Object.ActiveSelf = true;
        hud.timer.timer = (int)MathF.Ceiling(end - Time.Now);
    }
}
