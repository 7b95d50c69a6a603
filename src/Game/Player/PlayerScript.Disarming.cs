using Vantor.Engine;

namespace Vantor.Game;

// How a defender disarms a planted bomb within his reach: he holds the key that takes things.
partial class PlayerScript
{
    const float ReachOfHands = 2;

    /// <summary>Every frame of the local avatar.</summary>
    void OfferDisarming(BattleControllerScript battle)
    {
        if (battle.gameTypeController is not BombController) return;
        foreach (var bomb in Scenes.All<BombScript>())
        {
            if (!BombController.canDisarm(bomb, this) || bomb.Away(this) > ReachOfHands) continue;
            battle.hud?.ActivityMessage(Localize.T("BCS_touch_disarm"), Color.White, "", showKey: true);
            if (ZoltInput.GetKey(BattleKeys.Take)) bomb.ActivateByPlayer(this);
            return;
        }
    }
}
