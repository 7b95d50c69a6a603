using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What a player sets down in a battle. His own client hears at once whose it is, the others as soon as they know his avatar.</summary>
public abstract class Device : RoomThing
{
    const float BetweenLooks = 1;

    /// <summary>The avatar of whoever set it down.</summary>
    protected PlayerScript? _owner { get; private set; }

    protected int playerId => _owner?.onlineId ?? DamageMessage.NoKiller;

    protected override void OnStart()
    {
        if (_owner is null) Run(FindOwner(view, SetOwner));
    }

    public static IEnumerator FindOwner(NetView? view, Action<PlayerScript> found)
    {
        PlayerScript? avatar;
        while ((avatar = Zolt.BCS?.FindPlayerByPP(view?.Owner)) is null) yield return new WaitSeconds(BetweenLooks);
        found(avatar);
    }

    [Hears(Messages.Owner)]
    public void SetOwner(PlayerScript ps)
    {
        _owner = ps;
        OwnerKnown(ps);
        ShowSide();
    }

    protected virtual void OwnerKnown(PlayerScript ps) { }

    /// <summary>Shows the device as a friend's or a foe's. Called again when the local player has chosen his side.</summary>
    public void ShowSide()
    {
        if (_owner is { } ps) DisplayOnwner(ps);
    }

    protected virtual void DisplayOnwner(PlayerScript ps) { }

    /// <summary>Drawn as a friend's and not as an enemy's.</summary>
    protected static bool IsFriendly(PlayerScript owner) => Zolt.GPS?.GetNumColor(owner.team, owner.type) == 1;

    /// <summary>Whoever comes near it may set it off: where all fight together none of the players, in teams nobody of the owner's.</summary>
    public bool IsVictim(Pawn? pawn) => pawn is { dead: false } && pawn != _owner && Zolt.BCS?.gameMode switch
    {
        GameMode.cooperative => pawn is not PlayerScript,
        GameMode.teams => _owner is not null && pawn.getTeam() != _owner.team,
        _ => true,
    };

    /// <summary>Lets the device burst. Its own client alone hurts with it, and the credit is the owner's.</summary>
    protected void Burst(float radius, float damage, WeaponType cause, int team, BlastRules rules)
    {
        if (!IsMine || damage < 1) return;
        Blast.Hurt(Transform.Position, radius, new DamageMessage { damage = (short)damage, id_killer = playerId, weaponType = (short)cause, team = team }, rules);
    }
}
