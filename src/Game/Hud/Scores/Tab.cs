using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A table of the battle's players, under the name of what is played and the time that is left.</summary>
public abstract class Tab : Component
{
    static readonly Color Fallen = new(0.78f, 0.78f, 0.78f);

    Shown<int> shownTime;

    /// <summary>The players that are shown; the match controller makes a new list every few seconds.</summary>
    PlayerInfo[]? filled;

    public required PlayerRows rows;
    public Label? title, mapname, timer;

    protected override void OnEnable()
    {
        filled = null;
        title?.Text = Localize.gameTypeStr.ElementAtOrDefault((int)(Zolt.BCS?.gameType ?? GameType.none));
        mapname?.Text = MapName(Zolt.OH?.tempMap);
    }

    /// <summary>The first map has the number 0; a mission's is below it.</summary>
    public static string MapName(ObjectsHolderScript.TempMap? battle)
    {
        if (battle is null) return "";
        if (battle.Id >= 0) return battle.Id < Localize.buildinMapName.Length ? Localize.buildinMapName[battle.Id] : "";
        return Localize.T(MissionBox.FindMissionById(battle.missionId).title ?? "");
    }

    protected override void OnUpdate()
    {
        if (Zolt.BCS is not { } battle) return;
        var isPlayed = battle.gameProcess == BattleControllerScript.GameProcess.game;
        timer?.Object.ActiveSelf = battle.gameTypeController is not (Survival or MissionBase);            // waves last as long as they last, and a mission has its own clock
        var left = isPlayed && battle.gameTypeController is RoundGameType mode ? mode.TimeShown : 0;
        if (timer is not null && shownTime.Changes(left)) timer.Text = HUDTimer.Text(left);
        if (filled == battle.playersInfo || filled is not null && !isPlayed) return;
        filled = battle.playersInfo;
        Fill(battle);
    }

    protected abstract void Fill(BattleControllerScript battle);

    /// <summary>Puts the players below each other, while the battle is played those who lie dead in grey.</summary>
    protected void FillColumn(SceneObject column, IEnumerable<PlayerInfo> players, BattleControllerScript battle) =>
        rows.Fill(column, players, (row, player) =>
        {
            row.name.Color = player.ps is { dead: false } || battle.gameProcess != BattleControllerScript.GameProcess.game ? Theme.Current.Text : Fallen;
            (row.cols[0].Text, row.cols[1].Text) = Numbers(player, battle);
        });

    /// <summary>The two numbers after the name.</summary>
    protected virtual (string First, string Second) Numbers(PlayerInfo player, BattleControllerScript battle) => ($"{player.Frags}", $"{player.Deaths}");
}
