using Vantor.Engine;

namespace Vantor.Game;

// What makes an avatar stronger for a while. Only its own client needs to know.
partial class PlayerScript
{
    float superShootTime, superShotMull, superSpeedTime, superSpeedValue;

    /// <summary>What every shot's damage is multiplied with.</summary>
    public float DamageFactor => superShootTime > Time.Now ? superShotMull : 1;

    /// <summary>Comes on top of the usual speed.</summary>
    public float ExtraSpeed => superSpeedTime > Time.Now ? superSpeedValue : 0;

    public void SetSuperDamageTime(float seconds, float factor) => (superShootTime, superShotMull) = (Time.Now + seconds, factor);
    public void SetSuperSpeedTime(float seconds, float speed) => (superSpeedTime, superSpeedValue) = (Time.Now + seconds, speed);
}
