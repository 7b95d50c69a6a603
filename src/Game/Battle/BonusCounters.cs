namespace Vantor.Game;

/// <summary>What the local player has done since he last appeared. Whoever sees a deed raises its counter, and bonuses follow.</summary>
public sealed class BonusCounters(BattleControllerScript battle)
{
    readonly int[] values = new int[(int)BonusVariableType.dominating + 1];

    int this[BonusVariableType deed]
    {
        get => values[(int)deed];
        set
        {
            var before = values[(int)deed];
            values[(int)deed] = value;
            battle.RecountBonuses(deed, before, value);
        }
    }

    public int kills { get => this[BonusVariableType.kills]; set => this[BonusVariableType.kills] = value; }
    public int headshots { get => this[BonusVariableType.headshots]; set => this[BonusVariableType.headshots] = value; }
    public int saves { get => this[BonusVariableType.saves]; set => this[BonusVariableType.saves] = value; }
    public int nearFights { get => this[BonusVariableType.nearFights]; set => this[BonusVariableType.nearFights] = value; }
    public int selfKill { get => this[BonusVariableType.selfKill]; set => this[BonusVariableType.selfKill] = value; }
    public int winnerTeam { get => this[BonusVariableType.winnerTeam]; set => this[BonusVariableType.winnerTeam] = value; }
    public int firstPlace { get => this[BonusVariableType.firstPlace]; set => this[BonusVariableType.firstPlace] = value; }
    public int secondPlace { get => this[BonusVariableType.secondPlace]; set => this[BonusVariableType.secondPlace] = value; }
    public int thirdPlace { get => this[BonusVariableType.thirdPlace]; set => this[BonusVariableType.thirdPlace] = value; }
    public int capturedTheFlag { get => this[BonusVariableType.capturedTheFlag]; set => this[BonusVariableType.capturedTheFlag] = value; }
    public int transportKilled { get => this[BonusVariableType.transportKilled]; set => this[BonusVariableType.transportKilled] = value; }
    public int zombieKill { get => this[BonusVariableType.zombieKill]; set => this[BonusVariableType.zombieKill] = value; }
    public int demonKilled { get => this[BonusVariableType.demonKilled]; set => this[BonusVariableType.demonKilled] = value; }
    public int helpKill { get => this[BonusVariableType.killhelp]; set => this[BonusVariableType.killhelp] = value; }
    public int dominating { get => this[BonusVariableType.dominating]; set => this[BonusVariableType.dominating] = value; }

    /// <summary>A new life begins.</summary>
    public void Reset() => Array.Clear(values);
}
