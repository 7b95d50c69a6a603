/*
 * Checks how Transform, Angles and Blend turn, place and interpolate, against poses worked out by
 * hand. The facts share no objects and read the values back straight away, without running a
 * frame. Within a fact the steps build on one another, so their order matters. Vectors go through
 * Near, while rotations are compared by the angle between them.
 */
using System.Numerics;
using static Vantor.Engine.Tests.Laboratory;

namespace Vantor.Engine.Tests;

public class TransformTests
{
    [Fact]
    public void Yaw_turns_from_forward_to_the_right_and_pitch_looks_down()
    {
        var transform = new SceneObject("x").Transform;
        transform.LocalAngles = new Vector3(0, 90, 0);
        Near(Vector3.UnitX, transform.Forward);
        Near(-Vector3.UnitZ, transform.Right);
        transform.LocalAngles = new Vector3(30, 0, 0);
        Near(new Vector3(0, -0.5f, 0.866f), transform.Forward);
        transform.LookAt(new Vector3(-5, 0, 0));
        Near(new Vector3(0, 270, 0), transform.WorldAngles);
        Assert.Equal(90, Angles.YawOf(Vector3.UnitX), 0.001f);
    }

    [Fact]
    public void Angles_give_the_same_rotation_back()
    {
        // The sweep takes in pitches of -90 and 90, where different yaw and roll give the same
        // rotation, so the rotations are compared and not the angles.
        for (var pitch = -90; pitch <= 90; pitch += 30)
            for (var yaw = -180; yaw <= 180; yaw += 45)
                for (var roll = -150; roll <= 150; roll += 50)
                {
                    var rotation = Angles.Rotation(pitch, yaw, roll);
                    Assert.True(Angles.Between(rotation, Angles.Rotation(Angles.Of(rotation))) < 0.1f, $"{pitch} {yaw} {roll}");
                }
    }

    [Fact]
    public void A_child_follows_its_parents_and_keeps_its_place_when_it_leaves_them()
    {
        var child = new SceneObject("child") { Transform = { LocalPosition = new Vector3(0, 0, 2) } };
        var parent = new SceneObject("parent") { Parts = { child } };
        var root = new SceneObject("root") { Parts = { parent } };
        root.Transform.LocalScale = new Vector3(2);
        root.Transform.Position = new Vector3(1, 0, 0);
        parent.Transform.LocalAngles = new Vector3(0, 90, 0);
        // The child's 2 is doubled by the root's scale and turned to the right by the parent: 1 +
        // 2 * 2 = 5.
        Near(new Vector3(5, 0, 0), child.Transform.Position);
        Near(new Vector3(1, 0, 0), child.Transform.PointToLocal(child.Transform.PointToWorld(new Vector3(1, 0, 0))));

        child.Transform.SetParent(null);
        Near(new Vector3(5, 0, 0), child.Transform.LocalPosition);
        Near(new Vector3(2), child.Transform.LocalScale);
        Near(Vector3.UnitX, child.Transform.Forward);
        // The local position (5, 0, 0) is kept this time: turned by 90 degrees and doubled it
        // becomes (0, 0, -10), and the root adds 1 to x.
        child.Transform.SetParent(parent, keepWorldPose: false);
        Near(new Vector3(1, 0, -10), child.Transform.Position);
        child.Transform.WorldAngles = new Vector3(0, 180, 0);
        Near(-Vector3.UnitZ, child.Transform.Forward);
        Near(new Vector3(0, 90, 0), child.Transform.LocalAngles);
        Assert.Throws<InvalidOperationException>(() => root.Transform.SetParent(child));
    }

    [Fact]
    public void Blends_stop_at_their_ends()
    {
        // The share is held between 0 and 1, and a step of 5 from 1 towards 2 ends at 2.
        Assert.Equal((1f, 3f), (Blend.Lerp(1f, 3, -5), Blend.Lerp(1f, 3, 5)));
        Assert.Equal((2f, 1.5f), (Blend.Towards(1, 2, 5), Blend.Towards(1, 2, 0.5f)));
    }
}
