using System.Collections;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// What makes an avatar stronger for a while. Its own client alone reckons with it; the others see it.
partial class PlayerScript
{
    float superShootTime, superShotMull, superSpeedTime, superSpeedValue, _nextPerk;

    /// <summary>By its place among the shapes of boosts: until when it shows on the body.</summary>
    readonly Dictionary<int, float> _timeSuperSpeed = [];

    /// <summary>What every shot's damage is multiplied with.</summary>
    public float DamageFactor => superShootTime > Time.Now ? superShotMull : 1;

    /// <summary>The speed that a boost adds to the usual one.</summary>
    float ExtraSpeed => superSpeedTime > Time.Now ? superSpeedValue : 0;

    /// <summary>How fast it goes. A bot keeps the speed with which it was made.</summary>
    public float Speed => playerConfig.strafeSpeed + ExtraSpeed;

    public void SetSuperDamageTime(float seconds, float factor) => (superShootTime, superShotMull) = (Time.Now + seconds, factor);
    public void SetSuperSpeedTime(float seconds, float speed) => (superSpeedTime, superSpeedValue) = (Time.Now + seconds, speed);

    public void DisplayBoost(float seconds, short boostID) => Tell(nameof(_DisplayBoost), Receivers.All, seconds, boostID);

    [RoomMessage(From.Owner)]
    public void _DisplayBoost(float seconds, short boostID)
    {
        if (dead || Zolt.ASS3?.boostsSctruct.ElementAtOrDefault(boostID)?.displayState is not { } look) return;
        var isShown = _timeSuperSpeed.ContainsKey(boostID);
        _timeSuperSpeed[boostID] = Time.Now + seconds;
        if (!isShown) Run(ShowBoost(boostID, look));
    }

    IEnumerator ShowBoost(int boost, Template look)
    {
        var effect = CachedObject.Instantiate(look, myTransform.Position, myTransform.Rotation);
        effect.Transform.SetParent(Object);
        while (!dead && Time.Now < _timeSuperSpeed[boost]) yield return null;
        _timeSuperSpeed.Remove(boost);
        if (effect.IsAlive) CachedObject.Destroy(effect);
    }

    /// <summary>Some characters heal by themselves. All clients reckon with it, so that nobody is taken for dead too early.</summary>
    void Regenerate()
    {
        if (dead || Time.Now < _nextPerk) return;
        _nextPerk = Time.Now + 1;
        if (Zolt.IS?.chars.ElementAtOrDefault(_playerChar) is not { setPerk: CharDescObj.CharPerk.regeneration }) return;
        var healed = (int)playerConfig.regenerationDelta;
        if (viewType == Local) vitals.Heal(healed);
        else vitals.Forgive(healed);
    }
}
