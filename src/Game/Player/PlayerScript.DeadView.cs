namespace Vantor.Game;

// What a dead player sees until he comes back.
partial class PlayerScript
{
    void DeadUpdate(BattleControllerScript battle)
    {
        grounded = false;
        if (battle.hud?.respawnBanner is not { } banner) return;
        var canReturn = battle.gameTypeController is null or { canRespawn: true };
        banner.Object.ActiveSelf = canReturn;
        if (canReturn) banner.value = string.Format(Localize.bcs_respawn_in, MathF.Ceiling(SecondsToReturn));
    }
}
