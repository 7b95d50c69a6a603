using System.Collections;
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// Bots share the landing places, and some of those that nobody sees fall, so that the number of the living tells of a battle everywhere.
partial class BattleRoyale
{
    int landedBots;
    float _pistolStartTimer;

    /// <summary>True in the first seconds, in which bots have found nothing better than a pistol.</summary>
    public bool PistolStart => Time.Now <= _pistolStartTimer;

    public override BotScript MakeBot() => new RoyaleBotScript { royale = this };

    /// <summary>No bots come once all have landed.</summary>
    public override bool TakesBots => battle.startFreeze;

    /// <summary>Where the next bot of this client lands: each client takes other points of the same list.</summary>
    public override Vector3 respawnPlaceForTeam(int team)
    {
        var players = Net.Client.Players;
        var number = players.TakeWhile(static player => !player.IsLocal).Count() + landedBots++ * Math.Max(1, players.Count);
        return FindRespawnPoint(LandingPicture.calculatePositionResp(number < botPoints.Count ? botPoints[number] : LandingPicture.GetRandomPos()));
    }

    /// <summary>Moves a place some way towards the player: a bot that the zone drives away comes to where somebody is.</summary>
    public Vector3 OffsetToCenter(Vector3 _pos) => battle.ps is { IsAlive: true } own ? Blend.Lerp(_pos, own.Transform.Position, config.offsetSpawnPoint) : _pos;

    /// <summary>Ends this client's bots with its own battle. Left behind, they would only stand about, and nobody could win.</summary>
    public override void FinalizeGame(bool gameComplete)
    {
        if (SecondsToChoose is null || IsBare) OnlineManager.AvoidRoom();    // its master does nothing for the others: PLAY would lead back to him
        if (Net.Client.Players.Count < 2) return;
        foreach (var bot in Scenes.All<PlayerScript>().Where(static avatar => avatar is { bot: true, viewType: Pawn.Local, dead: false }).ToArray())
            bot.Die(DamageMessage.NoKiller, 0, false, (short)WeaponType.Melee, 0);
    }

    /// <summary>The fight has begun, and still nothing was ever laid out.</summary>
    bool IsBare => !battle.startFreeze && Scenes.All<RespLootItem>().All(static point => point.held.Type == InventarType.none);

    IEnumerator KillRandomInvisibleBot()
    {
        yield return new WaitSeconds(config.hiddenDeaths.delay);
        while (true)
        {
            var bots = Scenes.All<RoyaleBotScript>().Where(static bot => !bot.IsDead).ToArray();
            if (bots.Length <= config.hiddenDeaths.numLiveBots) yield break;
            if (Chance.Shuffle(bots.Where(static bot => bot.CanRandomDie)) is [var victim, var killer, ..]) victim.DieInvisible(killer);
            yield return new WaitSeconds(Chance.Between(config.hiddenDeaths.minTimeWait, config.hiddenDeaths.maxTimeWait));
        }
    }
}
