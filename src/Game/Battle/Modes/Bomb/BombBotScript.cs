using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// A bot in rounds about a bomb, on the client that runs it. It plants what it carries. Attackers stay near a planted one; the nearest defender
/// disarms it, once no foe is beside it, as the nearest attacker takes up a lost one. All others fight.
/// </summary>
public class BombBotScript : BotScript
{
    const float AtHand = 1.2f, Beside = 6, BetweenThoughts = 0.5f;

    float thinksAt;

    /// <summary>Where it means to plant what it carries.</summary>
    Vector3? place;

    /// <summary>The bomb that lies in the world, if this bot has anything to do with it.</summary>
    BombScript? bomb;

    protected override void Decide(BattleControllerScript battle)
    {
        if (Time.Now >= thinksAt) Think(battle);
        if (Refuge(battle) is { } goal && Vector3.Distance(goal, Transform.Position) < AtHand)
        {
            Stand();
            Look(goal - Transform.Position);
            Work();
            return;
        }
        if (place is not null) avatar.ChoseFirstAvailWeapon();           // the way there is to be fought for
        base.Decide(battle);
    }

    protected override Vector3? Refuge(BattleControllerScript battle) => place ?? (bomb.IsAlive && !IsGuardOf(bomb) ? bomb.Transform.Position : null);

    bool IsGuardOf(BombScript planted) => planted.activated && avatar.team == TeamControllerBase.Red && planted.Away(avatar) < Beside;

    // ---- what concerns it ----

    void Think(BattleControllerScript battle)
    {
        thinksAt = Time.Now + BetweenThoughts;
        place = BombController.Carries(avatar) ? place ?? (battle.gameTypeController as BombController)?.AnyPlace() : null;
        bomb = place is null && BombController.Bomb is { } lying && Concerns(lying, battle) ? lying : null;
    }

    bool Concerns(BombScript lying, BattleControllerScript battle)
    {
        if (lying.activated && avatar.team == TeamControllerBase.Red) return true;
        if (lying.activated && Array.Exists(battle.playersInfo, entry => entry.ps is { dead: false, team: TeamControllerBase.Red } foe && lying.Away(foe) < Beside)) return false;
        return Can(avatar) && !Array.Exists(battle.playersInfo, entry => entry.ps is { bot: true } other && lying.Away(other) < lying.Away(avatar) && Can(other));

        bool Can(PlayerScript who) => lying.activated ? BombController.canDisarm(lying, who) : BombController.MayCarry(who, battle);
    }

    // ---- what it does there ----

    void Work()
    {
        if (place is not null) Plant();
        else if (bomb is { activated: true }) bomb.ActivateByPlayer(avatar);
        else bomb?.Pickup(avatar);
    }

    void Plant()
    {
        avatar.ChoseFastInventar(PlayerScript.SpecialSlot);
        var (from, ahead) = avatar.getCamRay();
        avatar.CreateShot(from, ahead);
    }
}
