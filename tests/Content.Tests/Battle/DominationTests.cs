using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>Ground that pays: who takes it, who hinders him, and when the battle ends.</summary>
public sealed class DominationTests : AmongBots
{
    static DominatingController Mode => (DominatingController)Zolt.BCS!.gameTypeController!;
    static PlayerScript Own => Zolt.BCS!.ps!;
    static DominatingPointScript Point => Mode.dpss[0];

    /// <summary>Nobody moves by himself.</summary>
    static void Begin()
    {
        BattleClient.EnterAlone(GameType.dominating, 6);
        Play(4);
        Zolt.BCS!.startFreeze = true;
        Own.SetInvulnerabilityTime(300);
    }

    static void Put(PlayerScript avatar, float beside) => avatar.Transform.Position = Point.Transform.Position + new Vector3(beside, 0, 1);

    static PlayerScript Bot(bool ofOwnSide) => Zolt.BCS!.playersInfo.Select(static entry => entry.ps!).First(avatar => avatar.bot && !avatar.dead && avatar.team == Own.team == ofOwnSide);

    /// <summary>He stands there for so long: at 3 s a friend or a foe joins him, or he leaves; the foe goes at 6 s.</summary>
    [Theory]
    [InlineData("", 4, -1)]
    [InlineData("", 6, 0)]
    [InlineData("friend", 6, 0)]
    [InlineData("foe", 9, -1)]
    [InlineData("foe", 14, 0)]
    [InlineData("leaves", 14, -1)]
    public void Who_stays_takes_it(string happens, float seconds, int owner)
    {
        Begin();
        Assert.Equal(0, Own.team);
        Put(Own, 1);
        Play(3);
        if (happens == "leaves") Put(Own, 9);
        else if (happens != "") Put(Bot(happens == "friend"), -1);
        Play(MathF.Min(seconds, 6) - 3);
        if (happens == "foe") Put(Bot(ofOwnSide: false), 20);
        Play(seconds - 6);
        Assert.Equal(owner, Point.teamCaptured);
        Assert.Equal(owner < 0 ? 0 : 1, Zolt.BCS!.bonusCounters.dominating);
    }

    [Fact]
    public void What_is_fought_over_pays_nobody()
    {
        Begin();
        Zolt.BCS!.NO.ChangeDominatingPointState(Point.id, 1);
        Put(Bot(ofOwnSide: false), -1);
        Play(1);
        Assert.Equal(1, Point.teamCaptured);
        Put(Own, 1);
        Play(9);
        Assert.Equal(-1, Point.teamCaptured);
    }

    [Theory]
    [InlineData(100, 19, 0.4f, true, 1)]
    [InlineData(100, 19, 0.6f, false, 0)]
    [InlineData(100, 20, 0.4f, false, 0)]
    [InlineData(300, 290, 0.9f, true, 1)]
    [InlineData(290, 300, 0.9f, true, 0)]
    [InlineData(50, 50, 0, true, 1)]                         // a tie wins
    public void A_great_lead_ends_it_in_the_second_half(int red, int blue, float left, bool over, int win)
    {
        Begin();
        var battle = Zolt.BCS!;
        (battle.teamScore[0], battle.teamScore[1]) = (red, blue);
        battle.gameEndTime = (int)(Time.Real + left * battle._gameMaxTime);
        Play(1.5f);
        Assert.Equal((over, win), (battle.gameProcess == BattleControllerScript.GameProcess.end, Zolt.OH!.tempMap!.endGameStats.win));
        Assert.Equal(red == blue || over && Math.Abs(red - blue) > 80, battle.gameTypeController!.WhyEnded.Length > 0);
    }
}
