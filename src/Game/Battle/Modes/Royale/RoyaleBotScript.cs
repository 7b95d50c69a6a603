using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A bot in a battle royale: it flees the zone.</summary>
public class RoyaleBotScript : BotScript
{
    const float GoesOn = 5;              // seconds in which it keeps going inwards

    float timeGoToCentr;

    static BattleRoyale? Royale => Zolt.BCS?.gameTypeController as BattleRoyale;

    protected override Vector3? Refuge(BattleControllerScript battle)
    {
        if (Royale?.battleZone is not { } zone) return null;
        if (!zone.CheckPos(Transform.Position)) timeGoToCentr = Time.Now + GoesOn;
        return timeGoToCentr > Time.Now ? zone.GetCentr() : null;
    }
}
