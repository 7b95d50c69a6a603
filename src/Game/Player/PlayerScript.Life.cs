using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Whether an avatar lives, what it can bear, and what passes with time. The client that steers it decides on all of that; the others hear it
// from messages, and sometimes sooner from the stream or the room's properties.
partial class PlayerScript
{
    /// <summary>What it can bear; only the client that steers the avatar takes health off it.</summary>
    public readonly Vitals vitals = new();

    public int health => vitals.Health;
    public int armor => vitals.Armor;
    public int maxHealth => vitals.MaxHealth;
    public int maxArmor => vitals.MaxArmor;

    // ---- dead or alive ----

    const double NewLife = 1;                    // seconds in which news of the last death may still come

    /// <summary>The stream says that it lies dead; the message is still on its way, or was sent before this client came.</summary>
    bool gone;

    /// <summary>It stands there, as far as this client knows.</summary>
    bool isUp => !dead && !gone;

    /// <summary>It lives, or is on its way back.</summary>
    public bool isInPlay => !dead || delayRespawned;

    /// <summary>The avatar lay dead when this client came, which has heard of its death only by the room's properties.</summary>
    bool wasFoundDead => dead && diedAt == 0;

    /// <summary>When the avatar last fell, by the room's clock.</summary>
    public double diedAt { get; private set; }

    /// <summary>The time from which on it may come back.</summary>
    public float nextRespawnTime { get; private set; }

    /// <summary>The avatar is on its way back: the place is chosen, and the effect shows there.</summary>
    public bool delayRespawned { get; private set; }

    float returnsAt;

    /// <summary>The room's time of the last return: what was streamed before it is old.</summary>
    double _respawnTimeStamp;

    /// <summary>The seconds until the avatar returns, as the screen tells them.</summary>
    public float SecondsToReturn => Math.Max(delayRespawned ? returnsAt - Time.Now : nextRespawnTime + playerConfig.delayRespawn - Time.Now, 0);

    void LieDead(double at)
    {
        (dead, delayRespawned) = (true, false);
        NoteFall(at);
        BecomeDead();
    }

    void NoteFall(double at) => diedAt = at;

    void LieFor(float seconds) => nextRespawnTime = Time.Now + seconds;

    void BeginReturn(float delay) => (delayRespawned, returnsAt) = (true, Time.Now + delay);

    void Live()
    {
        delayRespawned = dead = gone = false;
        _respawnTimeStamp = Net.Client.ServerTime;
        vitals.Refill();
        vitals.CloseAccount();
    }

    /// <summary>Takes it for dead if the room's properties say so, where nobody returns by himself.</summary>
    void LookWhetherDead(BattleControllerScript battle) => dead |= owner is { } player && battle.gameTypeController?.HasFallen(player) == true;

    /// <summary>Looks again whether the room calls its player dead: the avatar may exist before the battle's rules, which say what the properties mean.</summary>
    public void HearRules()
    {
        if (dead || Zolt.BCS is not { } battle) return;
        LookWhetherDead(battle);
        if (dead) BecomeDead();
    }

    void HearOfLife(bool isDead, double at)
    {
        if (wasFoundDead && !isDead && !delayRespawned)
        {
            (dead, gone) = (false, true);                // the message of its return was sent before this client came
            Object.Layer = Layers.Player;
        }
        var isOld = isDead && at < _respawnTimeStamp + NewLife;
        if (dead || isOld || isDead == gone) return;
        gone = isDead;
        ShowBody(!gone);
    }

    /// <summary>Takes the avatar out of the world: nobody sees it, hits it or runs into it any more.</summary>
    protected void BecomeDead()
    {
        ShowBody(false);
        Object.Layer = Layers.Spectator;
    }

    /// <summary>Whether it is seen, and in anybody's way.</summary>
    void ShowBody(bool shown)
    {
        skin?.ActiveSelf = shown && !awaited;
        controller?.DetectsCollisions = shown;
        ShowName(shown);
    }

    // ---- what passes ----

    /// <summary>Every frame, of every avatar.</summary>
    protected void LiveOn(BattleControllerScript battle)
    {
        vitals.FadePain();
        ShowSpells();
        Regenerate();
        if (dead && viewType == Local) AwaitReturn(battle);
        if (!isLocal) return;
        OfferPickup(battle);
        OfferDisarming(battle);
    }

    /// <summary>Makes the avatar safe for some seconds. Only the client that steers it may do so; all others are told, in whole seconds.</summary>
    public void SetInvulnerabilityTime(float seconds)
    {
        if (viewType != Local) return;
        view?.Group = 0;
        Tell(nameof(_SetInvulnerabilityTime), Receivers.All, (short)(seconds * 100));
    }

    [RoomMessage(From.Owner)]
    public void _SetInvulnerabilityTime(short hundredths) => vitals.Protect(hundredths / 100);
}
