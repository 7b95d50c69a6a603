using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content.Tests;

/// <summary>Whoever points at somebody and clicks once has hit him, in every direction, and on steps and walls.</summary>
public sealed class FirstClickTests : IDisposable
{
    const int OldRifle = 35, Pistol = 0, SubmachineGun = 4, Shotgun = 15, Minigun = 21;
    const float Ground = 10;

    public FirstClickTests()
    {
        AvatarField.Open();
        AvatarField.EnterAlone();
        Floor(new Vector3(40, Ground - 0.5f, 40), 80);
    }

    public void Dispose() => Runtime.Stop();

    static SceneObject Floor(Vector3 middle, float width)
    {
        var floor = new SceneObject("floor") { Layer = Layers.World, Parts = { new BoxCollider { Size = new Vector3(width, 1, width) } } };
        floor.Transform.LocalPosition = middle;
        Scenes.Add(floor);
        return floor;
    }

    [Theory]
    [InlineData(OldRifle), InlineData(Pistol), InlineData(SubmachineGun), InlineData(Shotgun), InlineData(Minigun)]
    public void The_first_click_hits_whom_one_points_at(int weapon)
    {
        var own = AvatarField.Enter(new Vector3(40, Ground, 40));
        var other = AvatarField.Enter(new Vector3(40, Ground, 46), [1, new PropertyTable { [RoomKeys.Nickname] = "Rob" }]);
        other.Object.Get<BotScript>()?.Enabled = false;
        var step = Floor(default, 1);
        AvatarField.Frames(0.5f);
        own.ChangeWeapon(weapon, -1);
        var reach = own.weaponGOScript!.distance;
        var missed = new List<string>();
        var tried = 0;
        foreach (var rise in (float[])[0, 2, -2])
            foreach (var distance in (float[])[0.1f, 0.3f, 0.8f, 3, 6, 9, 13])
                for (var angle = 0; angle < 360; angle += 30)
                {
                    if (distance > reach - 0.5f || distance < 1 && rise != 0) continue;
                    var away = Vector3.Transform(Vector3.UnitZ, Angles.Rotation(0, angle)) * distance;
                    own.Transform.Position = new Vector3(40, Ground + 0.05f + MathF.Max(0, -rise), 40);
                    var feet = new Vector3(40, Ground + 0.05f + MathF.Max(0, rise), 40) + away;
                    step.Transform.Position = (rise < 0 ? own.Transform.Position : feet) - new Vector3(0, 0.55f, 0);
                    other.Transform.Position = feet;
                    other.Steer(feet, other.Transform.Rotation, Vector3.Zero);
                    AvatarField.Frames(0.6f);
                    other.vitals.Begin(1000);
                    other.vitals.Protect(0);
                    (own.trigger, own.weaponGOScript.clips) = (new Trigger(), own.weaponGOScript.clipSize);
                    var seen = own.cameraComp!.WorldToScreen(feet + new Vector3(0, 1, 0));
                    var pixel = new Vector2(seen.X, seen.Y);
                    if (!IsSeen(pixel)) continue;
                    tried++;
                    Input.Feed.Point(pixel);
                    AvatarField.Frames(0.1f);
                    Input.Feed.Click(pixel);
                    AvatarField.Frames(0.2f);
                    if (other.health == 1000) missed.Add($"{distance} away at {angle}°, {rise} higher");
                }
        Assert.True(tried > 60, $"only {tried} were in view");
        Assert.Empty(missed);
    }

    /// <summary>The pointer lies elsewhere; a hand trembles while it clicks.</summary>
    [Fact]
    public void The_key_turns_to_the_nearest_foe_until_the_pointer_moves()
    {
        var own = AvatarField.Enter(new Vector3(40, Ground, 40));
        var other = AvatarField.Enter(new Vector3(40, Ground, 46), [1, new PropertyTable { [RoomKeys.Nickname] = "Rob" }]);
        other.Object.Get<BotScript>()?.Enabled = false;
        own.ChangeWeapon(OldRifle, -1);
        Vector2 aside = new(Screen.Width * 0.9f, Screen.Height * 0.4f);
        Input.Feed.Point(aside);
        AvatarField.Frames(5);
        Assert.True(MathF.Abs(Angles.Difference(own.rotationX, 0)) > 45);
        Input.Feed.Down(Key.C);
        Input.Feed.Up(Key.C);
        AvatarField.Frames(0.5f);
        Assert.Equal(0, Angles.Difference(own.rotationX, 0), 2f);
        other.vitals.Begin(1000);
        other.vitals.Protect(0);
        Input.Feed.Click(aside + new Vector2(2, 1));
        AvatarField.Frames(0.3f);
        Assert.True(other.health < 1000);
        Input.Feed.Point(aside + new Vector2(0, 40));
        AvatarField.Frames(0.1f);
        Assert.True(MathF.Abs(Angles.Difference(own.rotationX, 0)) > 45);
    }

    static bool IsSeen(Vector2 pixel) => pixel.X > 0 && pixel.Y > 0 && pixel.X < Screen.Width && pixel.Y < Screen.Height;

    /// <summary>What was last heard of him is that he fell.</summary>
    [Theory]
    [InlineData(0.05f)]
    [InlineData(1)]
    public void Somebody_else_who_lands_stays_on_the_ground(float height)
    {
        var other = AvatarField.Enter(new Vector3(40, Ground, 46), [1, new PropertyTable { [RoomKeys.Nickname] = "Rob" }]);
        other.Object.Get<BotScript>()?.Enabled = false;
        AvatarField.Frames(0.5f);
        var place = other.Transform.Position = new Vector3(40, Ground + height, 46);
        other.viewType = 1;
        other.NoteNews();
        other.Steer(place, other.Transform.Rotation, new Vector3(0, -10, 0));
        var lowest = height;
        for (var frame = 0; frame < 30; frame++)
        {
            AvatarField.Frame();
            lowest = MathF.Min(lowest, other.Transform.Position.Y - Ground);
        }
        Assert.InRange(lowest, -0.3f, 0.1f);
    }
}
