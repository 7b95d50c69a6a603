using System.Collections;
using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Frost: for a while it neither moves nor acts.
partial class Pawn
{
    /// <summary>Seconds, whatever another client says.</summary>
    const short LongestFrost = 10;

    const float GoneOn = 4;              // blocks
    const float Thrown = 20;             // blocks from who throws frost to a monster, and some more

    /// <summary>Frost that strikes players lies about, and nobody soon finds it twice.</summary>
    const float BetweenFrosts = 2 * LongestFrost;

    /// <summary>It stands still, covered with frost.</summary>
    public bool freezed;

    float _timeFreez;
    readonly Allowances<Player> frosts = new();
    SceneObject? frostGo;

    /// <summary>Freezes it for everybody.</summary>
    public void Freezing(short seconds) => Tell(nameof(_Freezing), Receivers.All, seconds);

    [RoomMessage(From.Anyone)]
    public void _Freezing(short seconds, MessageInfo info)
    {
        if (dead || !CanFreeze(info.Sender)) return;
        _timeFreez = Time.Now + Math.Min(seconds, LongestFrost);
        if (!freezed) Run(Freezed());
    }

    /// <summary>Frost spreads around whoever has found it; only monsters are struck by what he throws. He may have gone on while his word was under way.</summary>
    bool CanFreeze(Player? sender)
    {
        if (sender is not { IsLocal: false }) return true;
        var found = Zolt.IS?.itemDesc.OfType<BoostDescObj>().FirstOrDefault(static boost => boost.boostType == BoostDescObj.BoostType.FreezingZone)?.valueBoost ?? 0;
        var reach = this is MonsterScript ? Thrown : found + GoneOn;
        return PlayerScript.IsAnyNear(sender, Transform.Position, reach) && (this is not PlayerScript || frosts.Allows(sender, BetweenFrosts));
    }

    IEnumerator Freezed()
    {
        freezed = true;
        var frost = Array.Find(Zolt.ASS3?.boostsSctruct ?? [], boost => boost.type == BoostDescObj.BoostType.FreezingZone)?.displayState;
        if (frost is not null)
        {
            frostGo = CachedObject.Instantiate(frost, Transform.Position, Transform.Rotation);
            frostGo.Transform.SetParent(Object);
        }
        while (Time.Now < _timeFreez) yield return null;
        Thaw();
    }

    protected void Thaw()
    {
        _timeFreez = 0;
        freezed = false;
        if (frostGo.IsAlive) CachedObject.Destroy(frostGo);
        frostGo = null;
    }
}
