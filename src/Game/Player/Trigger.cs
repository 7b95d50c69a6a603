using Vantor.Engine;

namespace Vantor.Game;

/// <summary>When the next shot may leave an avatar's weapon, and how far the last ones let it stray.</summary>
public sealed class Trigger
{
    const float Pause = 0.1f;                    // on top of the weapon's own time from shot to shot
    const float RestBeforeSteady = 0.2f;

    public float NextShot { get; private set; }
    public float LastShot { get; private set; }

    /// <summary>Degrees that the last shots have added to the weapon's least spread.</summary>
    public float Stray { get; private set; }

    /// <summary>The next shot is the first since the trigger was pressed.</summary>
    public bool IsFirst { get; private set; } = true;

    public bool IsBusy => Time.Now < NextShot;

    public void Wait(float seconds) => NextShot = Time.Now + seconds;

    /// <param name="time">what the weapon needs from shot to shot</param>
    public void Shoot(float time) => (LastShot, NextShot) = (Time.Now, Math.Max(NextShot, Time.Now) + time + Pause);

    public void Hold() => IsFirst = false;
    public void Release() => IsFirst = true;

    /// <summary>Whoever comes back is not where he shot last.</summary>
    public void ForgetLastShot() => LastShot = 0;

    /// <summary>Each shot leads the next one farther astray, half as far when aimed.</summary>
    public void Recoil(WeaponParamsObj weapon, bool isAimed)
    {
        var most = weapon.AccuracyAngle - weapon.minAccuracyAngle;
        if (Stray < most) Stray = Math.Clamp(Stray + weapon.AccuracyOffset * (isAimed ? 0.5f : 1), 0, most);
    }

    /// <summary>In a pause the weapon comes to rest again.</summary>
    public void Steady(WeaponParamsObj weapon)
    {
        if (Stray > 0 && Time.Now > NextShot + RestBeforeSteady) Stray = Blend.Lerp(Stray, 0, weapon.AccuracyRestore * Time.Delta);
    }
}
