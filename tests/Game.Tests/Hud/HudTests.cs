using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

public sealed class HudTests : IDisposable
{
    readonly HudFixture fixture = new();

    UIHUD Hud => fixture.Hud;
    PlayerScript Avatar => fixture.Avatar;

    public void Dispose() => fixture.Dispose();

    static void Pass(float seconds)
    {
        for (; seconds > 0.001f; seconds -= 0.05f) Runtime.Frame(0.05f);
    }

    [Theory]
    [InlineData("shotgun", 45, 48, "7", "/ 8")]             // six pellets a shot
    [InlineData("pistol", 12, 12, "12", "/ 12")]
    [InlineData("pistol", 0, 14, "0", "/ 14")]
    public void The_magazine_counts_shots(string model, float clips, int clipSize, string shots, string most)
    {
        fixture.Hold(Zolt.IS!.weaponParams.FindIndex(weapon => weapon.hudicon?.name == model));
        (fixture.Weapon.clips, fixture.Weapon.clipSize) = (clips, clipSize);
        Runtime.Frame(0.02f);
        Assert.Equal((shots, most, model), (Hud.ammo.label.Text, Hud.ammo.labeltotal.Text, Hud.ammo.sprite.Name));
    }

    [Fact]
    public void The_panel_of_ammunition_comes_back_with_the_next_gun()
    {
        var weapons = Zolt.IS!.weaponParams;
        foreach (var usesBullets in new[] { true, false, true })
        {
            fixture.Hold(weapons.FindIndex(weapon => weapon.UsingBullets > 0 == usesBullets));
            Runtime.Frame(0.02f);
            Assert.Equal(usesBullets, Hud.ammo.Object.Active);
        }
    }

    [Fact]
    public void Items_in_all_quick_slots_stand_side_by_side()
    {
        for (var slot = 4; slot < 8; slot++) Avatar.fastInventar[slot] = new FastInventar(InventarType.items, slot);
        Runtime.Frame(0.02f);
        var places = Scenes.First<FastItemPanel>()!.slots.Select(slot => slot.Transform.Position.X).ToArray();
        Assert.Equal(places.Distinct().Order(), places);
    }

    [Fact]
    public void The_wheel_scrolls_what_was_said_while_one_types()
    {
        for (var line = 1; line <= 9; line++) Hud.chat.Add($"{line}");
        Scroll();
        Assert.EndsWith("9", Hud.chat.textLabel.Text);
        Hud.chat.Begin(team: false);
        Scroll();
        Assert.EndsWith("8", Hud.chat.textLabel.Text);

        static void Scroll()
        {
            Input.Feed.Scroll(1);
            Runtime.Frame(0.02f);
        }
    }

    [Fact]
    public void News_beeps_once_and_not_with_each_second_that_it_counts()
    {
        Hud.sm.beep.Clip = new SoundClip("beep", 100, new float[100]);
        Assert.Equal([true, false, false, true, false], ((string[])["Hold on: 10 s", "Hold on: 10 s", "Hold on: 9 s", "It is yours!", ""]).Select(Beeps));
        Assert.True(Beeps("It is yours!"));
        Pass(1.2f);                                              // it has faded
        Assert.True(Beeps("It is yours!"));

        bool Beeps(string line)
        {
            Hud.sm.beep.Stop();
            Hud.sm.ShowMessage(line, Color.White, 1);
            Runtime.Frame(0.02f);
            return Hud.sm.beep.Playing;
        }
    }

    [Theory]
    [InlineData(59, "00:59")]
    [InlineData(60, "01:00")]
    [InlineData(3725, "62:05")]
    [InlineData(-4, "00:00")]
    public void The_clock_shows_minutes_and_seconds(int seconds, string text)
    {
        Hud.timer.timer = 1;
        Hud.timer.timer = seconds;
        Assert.Equal(text, Hud.timer.label.Text);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Each_team_reads_its_own_score_in_the_marked_cell_at_the_left(int own)
    {
        (fixture.Battle.teamScore[0], fixture.Battle.teamScore[1]) = (19, 24);
        Avatar.team = own;
        Hud.SetTeam(own, fixture.Battle);
        Runtime.Frame(0.02f);
        var marked = Hud.teams.teams.Single(cell => cell.bg.Alpha > 0);
        Assert.Equal($"{fixture.Battle.teamScore[own]}", marked.lable.Text);
        Assert.True(marked.Transform.LocalPosition.X < 0);
    }

    [Fact]
    public void Five_deaths_are_told_at_once_each_for_two_seconds()
    {
        for (var i = 0; i < 6; i++) Hud.kills.Add($"{i}", "Otto", 0, Color.White, Color.White);
        Assert.Equal(["0", "1", "2", "3", "4"], Shown());
        Pass(1.9f);
        Assert.Equal(5, Shown().Length);
        Pass(0.4f);
        Assert.Empty(Shown());
        Hud.kills.Add("Mira", "Otto", -10, Color.White, Color.White);
        Assert.Equal(["Mira"], Shown());

        string[] Shown() => [.. Hud.kills.Object.AllBelow<KilledItem>().OrderByDescending(row => row.Transform.LocalPosition.Y).Select(row => row.label.Text)];
    }

    [Fact]
    public void The_killers_card_counts_both_ways_and_a_fall_counts_for_nobody()
    {
        var rival = new PlayerScript { Enabled = false, type = Pawn.Remote, playerConfig = new() { maxHealth = 134 } };
        Scenes.Add(new SceneObject("rival") { Parts = { rival } });
        for (var i = 0; i < 2; i++) Hud.deadTab.KilledPlayerFull(Avatar, rival, 0, fixture.Battle);
        for (var i = 0; i < 3; i++) Hud.deadTab.KilledPlayerFull(rival, Avatar, 0, fixture.Battle);
        Assert.Equal(Localize.Format("ui_youkillerfrags", 2, 3, ""), Hud.deadTab.killerMenuInfo.YouVersuskillerLabel.Text);
        var health = Hud.deadTab.killerMenuInfo.killerHP;
        foreach (var language in Content.Texts.Installed.Reverse())              // English is the last
        {
            LocalizeUtils.load(Content.Texts.Read(language));
            Hud.deadTab.KilledPlayerFull(rival, Avatar, 0, fixture.Battle);
            Assert.Equal(Localize.Format("ui_killerhp", 100), health.Text);
            Assert.Single(health.Wrap(health.Text, health.Width));
        }

        rival.vitals.Begin(200);
        rival.vitals.Hurt(140);
        Hud.deadTab.KilledPlayerFull(rival, Avatar, 0, fixture.Battle);
        Assert.Equal("30 % health left", health.Text);

        var part = Zolt.IS!.weaponSkins.FindIndex(static one => one.rareType == RareType.legendary);
        rival.hand.Hold(new WeaponScript { weaponId = 0, currentSetup = [-1, -1, part, -1, -1, -1] }, null);
        Hud.deadTab.KilledPlayerFull(rival, Avatar, 0, fixture.Battle);
        var lines = Hud.deadTab.killerMenuInfo.killerWeaponModulesRareSprite;
        Assert.Equal([1], Enumerable.Range(0, lines.Length).Where(slot => lines[slot].Object.ActiveSelf));
        Assert.Equal(Zolt.IS.getRareColor(RareType.legendary), lines[1].Color);

        for (var i = 0; i < 9; i++) Hud.deadTab.KilledPlayerFull(null, Avatar, -10, fixture.Battle);
        Assert.Equal("", Hud.deadTab.enemyName);
        Assert.False(Hud.deadTab.killerMenuInfo.killer.ActiveSelf);

        Hud.deadTab.PutCardAway();
        Hud.deadTab.KilledPlayerFull(rival, Avatar, 0, fixture.Battle);
        Assert.True(Hud.deadTab.killerMenuInfo.Object.ActiveSelf);
        Hud.deadTab.HideKillMenu();
        Hud.deadTab.KilledPlayerFull(rival, Avatar, 0, fixture.Battle);
        Assert.False(Hud.deadTab.killerMenuInfo.Object.ActiveSelf);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 2)]
    public void Who_has_made_up_several_sets_of_weapons_may_come_back_with_another(int others, int offered)
    {
        var sets = Zolt.GPS!.fastInventarABC;
        for (var set = 0; set <= others; set++) sets[set][0] = new FastInventar(InventarType.weapons, set);
        Hud.deadTab.isVisible = true;
        Pass(0.2f);
        Assert.DoesNotContain(Hud.deadTab.Sets, static set => set.Object.Active);
        Pass(0.2f);
        Assert.Equal(offered, Hud.deadTab.Sets.Count(static set => set.Object.Active));
        if (offered == 0) return;
        Hud.deadTab.Sets[1].Object.Get<Toggle>()!.Value = true;
        Assert.Equal(1, Zolt.GPS.fastInventarSet);
    }

    /// <summary>Nor does the bar of a deed stay below another offer.</summary>
    [Fact]
    public void An_offer_goes_when_nobody_repeats_it()
    {
        Hud.ActivityProgress();
        Hud.ActivityMessage("Take", Color.White, "Shotgun", true);
        Pass(0.2f);
        Assert.True(Hud.activityMessage.Object.Active && Hud.activityProgress.Object.Active);
        Hud.ActivityMessage("Take", Color.White, "Shotgun", true);
        Pass(0.2f);
        Assert.True(Hud.activityMessage.Object.Active);
        Assert.False(Hud.activityProgress.Object.Active);
        Pass(0.2f);
        Assert.False(Hud.activityMessage.Object.Active);
    }

    /// <summary>The eye looks down to the north, as in a battle; the other team's to the south.</summary>
    [Theory]
    [InlineData(0, 10, 0, 0)]
    [InlineData(0, 0, 10, 90)]
    [InlineData(180, 10, 0, 180)]
    [InlineData(180, 0, 10, -90)]
    [InlineData(90, 10, 0, 90)]
    [InlineData(270, 10, 0, -90)]
    public void A_mark_points_where_the_camera_sees_the_place(float yaw, float x, float z, float angle)
    {
        var camera = Camera.Main!;
        camera.Transform.LocalAngles = new Vector3(60, yaw, 0);
        camera.Transform.Position = Vector3.UnitY * 12 - camera.Transform.Forward with { Y = 0 } * 14;
        var target = new Vector3(x, 0, z);
        Assert.Equal(0, Angles.Difference(angle, ScreenMarks.Angle(camera, Vector3.Zero, target)), 0.1f);

        // Far away in the same direction it is held at that side, also when it lies behind the camera.
        var place = ScreenMarks.Place(camera, target * 20);
        Assert.True(ScreenMarks.Hold(ref place, new Rect(-400, -200, 800, 400)));
        Assert.Equal(0, Angles.Difference(angle, MathF.Atan2(place.Y, place.X) / Angles.ToRadians), 45f);
    }

    /// <summary>A panel in the upper right corner, one at the upper edge, and places beside them.</summary>
    [Theory]
    [InlineData(480, 280, 350, 200, 350, 204.2f)]
    [InlineData(480, 210, 350, 200, 457.1f, 200)]
    [InlineData(480, 190, 350, 200, 480, 190)]
    [InlineData(50, 280, -100, 250, 44.6f, 250)]
    public void A_mark_keeps_clear_of_the_panels(float x, float y, float left, float foot, float heldX, float heldY)
    {
        var place = new Vector2(x, y);
        ScreenMarks.HoldOutside(ref place, new Rect(left, foot, left < 0 ? -2 * left : 150, 100));
        Assert.Equal((heldX, heldY), (MathF.Round(place.X, 1), MathF.Round(place.Y, 1)));
    }

    [Fact]
    public void Who_plays_with_his_left_hand_finds_the_map_at_the_left_and_his_health_at_the_right()
    {
        foreach (var isLeft in new[] { false, true, false })
        {
            Hud.SetLeftHandedMode(isLeft);
            Hud.SetLeftHandedMode(isLeft);
            Assert.Equal(isLeft, Hud.miniMapScript.Transform.Position.X < 0);
            Assert.Equal(isLeft, Hud.kills.Transform.Position.X < 0);
            Assert.Equal(isLeft, Hud.hp.Transform.Position.X > 0);
            Assert.Equal(isLeft, Hud.ammo.Transform.Position.X < 0);
            Assert.Equal(isLeft ? Pivot.BottomRight : Pivot.BottomLeft, Hud.chat.textLabel.Pivot);
        }
    }

    [Fact]
    public void Each_attacker_has_an_arrow_of_his_own()
    {
        foreach (var source in new[] { new Vector3(9, 0, 0), new Vector3(9, 0, 1), new Vector3(0, 0, 9) }) Hud.damages.ShowDamageSprite(Time.Now, source, Avatar);
        Runtime.Frame(0.02f);
        Assert.Equal(2, Lit());
        Pass(2.1f);
        Assert.Equal(0, Lit());

        int Lit() => Hud.damages.damages.Count(arrow => arrow.Rotate.Active);
    }

    [Fact]
    public void A_quiet_frame_allocates_nothing()
    {
        fixture.Hold(0);
        Pass(1);
        var allocated = Enumerable.Range(0, 101).Select(static _ =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Runtime.Frame(0.001f);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }).Order().ToArray();
        Assert.Equal(0, allocated[90]);                  // the runtime itself may do so now and then
    }
}
