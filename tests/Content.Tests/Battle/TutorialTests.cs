using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>A newcomer's first world, from his first step to the gate at its end.</summary>
public sealed class TutorialTests : AmongBots
{
    static BattleControllerScript Battle => Zolt.BCS!;
    static PlayerScript Own => Battle.ps!;
    static string Hint => TutorialController.instance!.tutorialUI!.label.Text;
    static bool CanShoot => Battle.tc!.GetStick(ZoltInput.STICK_FIRE)!.Running;
    static bool CanThrow => Own.fastInventar[PlayerScript.ItemSlot] != FastInventar.NONE;

    /// <summary>To a place on the way as its map is drawn, from where he falls to the ground.</summary>
    static void GoTo(float z)
    {
        Own.Transform.Position = new Vector3(23, Tutorial.Terrace + 1.5f, Tutorial.Length - 1 - z);
        Play(0.6f);
    }

    static void Break(string group, int damage)
    {
        foreach (var dummy in Scenes.First<TutorialController>()!.Object.Find(group)!.AllBelow<TutorialPawn>().ToArray())
            dummy.Object.Send(Messages.Damage, new DamageMessage { damage = (short)damage, attacker = Own });
        Play(2);
    }

    static float HeightOf(string gate) => TutorialController.instance!.Object.Find(gate)!.Find("grating")!.Transform.Position.Y;

    static ObjectsHolderScript.TempMap Begin(params Key[] held)
    {
        Prefs.Delete(TutorialController.Progress);
        BattleClient.EnterAlone(GameType.mission, 1, "tutorial");
        foreach (var key in held) Input.Feed.Down(key);
        var mission = Zolt.OH!.tempMap!;
        (mission.missionId, mission.missionType, mission.missionConfig) = (1, MissionType.reachTheExit, new int[32]);
        Scenes.LoadBeside("HUDMob");
        while (Battle is not { gameProcess: BattleControllerScript.GameProcess.game }) Play(Frame);
        Play(0.5f);
        return mission;
    }

    /// <summary>What was asked for lies no longer before his eyes, also if he held the key before anybody asked.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_does_as_he_is_told_sees_clearly(bool walksAlready)
    {
        Begin(walksAlready ? [Key.W] : []);
        if (!walksAlready) Input.Feed.Down(Key.W);
        Play(2 * Frame);
        var hints = TutorialController.instance!.tutorialUI!;
        Assert.False(hints.black.Object.ActiveSelf);
        Input.Feed.Up(Key.W);
        GoTo(34.5f);
        Assert.True(hints.mouse.Active);
        Input.Feed.Down(Key.Pointer0);
        Play(2 * Frame);
        Assert.Equal((false, false), (hints.black.Object.ActiveSelf, hints.mouse.Active));
    }

    [Fact]
    public void Each_lesson_comes_when_its_place_is_reached_and_the_last_leads_out()
    {
        var mission = Begin();
        Assert.Equal((TutorialController.Begun, false, false), (Prefs.Int(TutorialController.Progress), CanShoot, CanThrow));
        Assert.Equal(9, Own.currentWeapon);
        Assert.Equal(Localize.T("ui_tutorial1"), Hint);

        var thrown = new SceneObject("thrown") { Layer = Layers.Item, Parts = { new SphereCollider { Radius = 0.3f }, new Body() } };
        thrown.Transform.Position = new Vector3(23, Tutorial.Terrace + 2, Tutorial.Length - 1 - 34.5f);
        Scenes.Add(thrown);
        Play(0.5f);
        Assert.False(CanShoot);                                      // only he himself learns

        GoTo(34.5f);
        Assert.Equal((true, false, TutorialController.ShotShown), (CanShoot, CanThrow, Prefs.Int(TutorialController.Progress)));
        var farthest = TutorialController.instance!.Object.Find("targets")!.AllBelow<TutorialPawn>().Max(static dummy => Vector3.Distance(dummy.Transform.Position, Own.Transform.Position));
        Assert.True(farthest < Own.weaponGOScript!.distance);        // he needn't guess that he has to go nearer
        var closed = HeightOf("first gate");
        Break("targets", 99);
        Assert.Equal(closed, HeightOf("first gate"));                // one health is left to each
        Break("targets", 1);
        Assert.True(HeightOf("first gate") < closed - 3);

        GoTo(78);
        Assert.True(CanThrow);
        Own.DoUseMagic(0, Vector3.UnitY);
        Play(1);
        Assert.Equal(1, Own.itemCnt(Own.fastInventar[PlayerScript.ItemSlot]));
        Break("hidden", 50);
        Assert.True(HeightOf("second gate") < closed - 3);

        BattleClient.Fall();
        Play(0.2f);
        Assert.False(Own.dead);                                      // nobody fails his first lesson
        GoTo(101);
        Assert.Equal(TutorialController.Completed, Prefs.Int(TutorialController.Progress));
        Play(6);
        Assert.Equal((BattleControllerScript.GameProcess.end, 1), (Battle.gameProcess, mission.endGameStats.win));
    }
}
