using System.Collections;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Frost: for a while it neither moves nor acts.
partial class Pawn
{
    /// <summary>Seconds, whatever another client says.</summary>
    const short LongestFrost = 10;

    const float GoneOn = 4;              // blocks
    const float Thrown = 20;             // blocks from a thrower of frost to the monster, and some more

    /// <summary>Seconds from one frost on players to the next that counts: they find it lying about, and nobody soon finds it twice.</summary>
    const float BetweenFrosts = 2 * LongestFrost;

    /// <summary>The body stands still, covered with frost.</summary>
    public bool freezed;

    float _timeFreez;

    /// <summary>By account: who comes in again, or on a second link, has no more.</summary>
    readonly Allowances<string> frosts = new();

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
        return PlayerScript.IsAnyNear(sender, Transform.Position, reach) && (this is not PlayerScript || frosts.Allows(sender.UserId, Time.Real, BetweenFrosts));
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
