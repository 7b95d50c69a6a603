namespace Vantor.Game;

// What an avatar has reached in its battle, and what a kill brings to whoever has a share in it.
partial class PlayerScript
{
    public int kills, frags, points, deadTimes;

    /// <summary>For whoever kills it.</summary>
    public int pointsForKillMe = 10;

    public void AddPoints(int more) => points += more;

    public void ForgetKills() => kills = 0;

    void CountDeath()
    {
        deadTimes++;
        if (isLocal) owner?.Write(RoomKeys.Deaths, deadTimes);           // for whoever comes while he lies there
    }

    void TakeOverScore(PlayerScript last) => (points, frags, kills, deadTimes) = (last.points, last.frags, last.kills, last.deadTimes);

    void ReadScore(IReadOnlyDictionary<string, object?> news)
    {
        points = Number(news, RoomKeys.Points, points);
        frags = Number(news, RoomKeys.Frags, frags);
        kills = Number(news, RoomKeys.Kills, kills);
        deadTimes = Number(news, RoomKeys.Deaths, deadTimes);
    }

    // ---- kills ----

    /// <summary>Counts a kill for the local player's bonuses. Any damage makes him a helper.</summary>
    void CountDeed(PlayerScript? killer, short weaponType, bool headshot, BattleControllerScript battle)
    {
        var deeds = battle.bonusCounters;
        if (killer is not { isLocal: true })
        {
            if (vitals.OwnDamage > 0) deeds.helpKill++;
            return;
        }
        deeds.kills++;
        if (isLocal) deeds.selfKill++;
        else if (headshot) deeds.headshots++;
        if (!isLocal && Zolt.IS?.weaponParams.ElementAtOrDefault(weaponType) is { weaponGroup: InventoryScript.WeaponGroup.melee }) deeds.nearFights++;
    }

    /// <summary>Rewards a kill, on the killer's avatar and on every client.</summary>
    void YouKilledPlayerFull(PlayerScript victim, short weaponType, int pointsForKill, bool headshot, BattleControllerScript battle)
    {
        frags++;
        if (weaponGOScript is { } weapon && weapon.weaponId == weaponType) weapon.Object.GetBelow<StatTrack>()?.Kill();
        TellBattle(battle, Messages.PlayerKilled, this);
        if (viewType == Local) Object.Get<BotScript>()?.YouKilledPlayerFull(victim, weaponType, pointsForKill, headshot);
        if (!isLocal) return;
        battle.gameTypeController?.PlayerDeadByMe(victim);
        // Not to the match controller's object: the rules there have heard it by a method of that name.
        Zolt.OH?.Object.SendDown(Messages.VictimKilled, new object[] { victim, weaponType, headshot });
        if (Zolt.ASS4?.killSound is { } sound) Zolt.PlayClip(sound);
        SynhronizePlayer();
    }

    /// <summary>Counts a monster for the avatar that killed it, on every client.</summary>
    public void YouKilledMonster(Pawn monster)
    {
        if (Zolt.BCS is not { } battle) return;
        kills++;
        TellBattle(battle, Messages.MonsterKilled, this);
        if (!isLocal) return;
        TellBattle(battle, Messages.OwnMonsterKilled, monster);
        SynhronizePlayer();
    }

    static void TellBattle(BattleControllerScript battle, string message, object? argument = null)
    {
        battle.Object.Send(message, argument);
        Zolt.OH?.Object.SendDown(message, argument);
    }
}
