using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>What each kind of task makes of one battle.</summary>
public sealed class TrackerTests : IDisposable
{
    const short Pistol = 0, Submachine = 4, Knife = 34, Grenade = (short)WeaponType.Grenade;

    static readonly (short Weapon, bool Headshot)[] kills = [(Pistol, true), (Submachine, false), (Submachine, true), (Grenade, false), (Knife, false), (Pistol, false)];

    readonly HudFixture fixture = new();
    readonly ObjectsHolderScript application = new();

    public TrackerTests() => Scenes.Add(new SceneObject("application") { Parts = { application } });

    public void Dispose()
    {
        TaskBox.tasks = [];
        fixture.Dispose();
    }

    [Theory]
    [InlineData(TaskType.killNPlayers, "10;-1;0", "6")]
    [InlineData(TaskType.killNPlayers, "10;-1;1", "2")]
    [InlineData(TaskType.killNPlayers, "10;g6;0", "2")]
    [InlineData(TaskType.killNPlayers, "10;-3;0", "1")]
    [InlineData(TaskType.killNPlayers, "10;4;1", "1")]
    [InlineData(TaskType.endBattle, "3;0", "1")]
    [InlineData(TaskType.endBattle, "3;1", "0")]                // it was lost
    [InlineData(TaskType.gainBonus, "9;0", "2")]                // three in a row, twice
    [InlineData(TaskType.gainBonus, "9;12", "1")]               // a flag
    [InlineData(TaskType.gainBonus, "9;4", "0")]                // close combat is no matter of kills in a row
    [InlineData(TaskType.daily3, "a15;b6:8;c5", "6;2;2")]
    [InlineData(TaskType.daily3, "d1:3;b0:2;e2", "1;1;1")]
    public void A_battle_counts_once(TaskType type, string settings, string progress)
    {
        TaskBox.parse((JsonArray)JsonNode.Parse($$"""[{"id":11,"grp_id":1,"type":{{(int)type}},"params":"{{settings}}"}]""")!);
        TaskBox.Renew();
        Runtime.Frame(0.02f);
        foreach (var (weapon, headshot) in kills)
        {
            fixture.Battle.bonusCounters.kills++;
            application.Object.SendDown(Messages.VictimKilled, new object[] { fixture.Avatar, weapon, headshot });
        }
        application.Object.SendDown(Messages.BonusGained, 12);
        End();
        var first = TaskBox.EncodeProgress(TaskBox.tasks[0].progress);
        Assert.StartsWith(progress + ";", first);
        TaskBox.Renew();                                         // nobody else watches it beside the first
        if (type == TaskType.endBattle) return;
        End();
        Assert.Equal(first, TaskBox.EncodeProgress(TaskBox.tasks[0].progress));
    }

    void End()
    {
        application.Object.SendDown(Messages.BattleEnded, true);
        application.Object.SendDown(Messages.BattleCounted, new object[] { EndGameType.lose, true, new EndGameStats() });
    }
}
