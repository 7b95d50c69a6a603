using System.Numerics;
using static Vantor.Engine.Tests.Laboratory;

namespace Vantor.Engine.Tests;

public class QueryTests
{
    public QueryTests() => Runtime.Start(headless: true);

    static T Place<T>(T collider, Vector3 at, int layer = 0) where T : Collider
    {
        var o = new SceneObject(typeof(T).Name) { Layer = layer, Parts = { collider } };
        o.Transform.Position = at;
        Scenes.Add(o);
        return collider;
    }

    [Fact]
    public void A_ray_tells_point_normal_distance_and_collider()
    {
        var shapes = new Collider[]
        {
            Place(new BoxCollider(), new Vector3(0, 0, 5)),
            Place(new SphereCollider(), new Vector3(10, 0, 5)),
            Place(new CapsuleCollider(), new Vector3(20, 0, 5)),
            Place(new MeshCollider { Mesh = new Blocks().Add(0, 0, 0).Mesh() }, new Vector3(30, 0, 5)),
        };
        for (var i = 0; i < shapes.Length; i++)
        {
            Assert.True(Physics.Ray(new Vector3(10 * i, 0, 0), new Vector3(0, 0, 7), out var hit));
            Assert.Same(shapes[i], hit.Collider);
            Near(new Vector3(10 * i, 0, 4.5f), hit.Point);
            Near(-Vector3.UnitZ, hit.Normal);
            Assert.Equal(4.5f, hit.Distance, 3);

            Assert.False(Physics.Ray(new Vector3(10 * i, 0, 0), Vector3.UnitZ, out _, 4.4f));
            Assert.False(Physics.Ray(new Vector3(10 * i, 0, 5), Vector3.UnitZ, out _), "it started inside");
            Assert.False(Physics.Ray(new Vector3(10 * i, 0, 0), -Vector3.UnitZ, out _));
            Assert.True(shapes[i].Ray(new Vector3(10 * i, 0, 10), -Vector3.UnitZ, out hit));
            Near(new Vector3(10 * i, 0, 5.5f), hit.Point);
        }
    }

    [Fact]
    public void Triggers_and_other_layers_are_let_through_unless_asked_for()
    {
        var trigger = Place(new BoxCollider { Trigger = true }, new Vector3(0, 0, 2));
        var item = Place(new BoxCollider(), new Vector3(0, 0, 4), Layers.Item);
        var world = Place(new BoxCollider(), new Vector3(0, 0, 6), Layers.World);
        Span<Hit> hits = new Hit[2];

        Assert.True(Physics.Ray(default, Vector3.UnitZ, out var hit, triggers: true));
        Assert.Same(trigger, hit.Collider);
        Assert.True(Physics.Ray(default, Vector3.UnitZ, out hit, mask: 1 << Layers.World));
        Assert.Same(world, hit.Collider);
        Assert.Equal(2, Physics.Rays(default, Vector3.UnitZ, hits, triggers: true));
        Assert.Same(trigger, hits[0].Collider);
        Assert.Same(item, hits[1].Collider);
        Assert.Equal(0, Physics.Rays(default, -Vector3.UnitZ, hits));
        Assert.All(hits.ToArray(), static old => Assert.Null(old.Collider));     // or kept buffers hold ended battles
        Assert.True(Physics.Blocked(default, new Vector3(0, 0, 5)));
        Assert.False(Physics.Blocked(default, new Vector3(0, 0, 5), 1 << Layers.World));

        item.Enabled = false;
        Assert.False(Physics.Blocked(default, new Vector3(0, 0, 5)));
    }

    [Fact]
    public void A_question_sees_what_moved_in_the_same_frame()
    {
        var box = Place(new BoxCollider(), default);
        var parent = new SceneObject("cart");
        Scenes.Add(parent);
        box.Transform.SetParent(parent);
        parent.Transform.Position = new Vector3(50, 0, 0);
        Assert.False(Physics.Ray(new Vector3(0, 5, 0), -Vector3.UnitY, out _));
        Assert.True(Physics.Ray(new Vector3(50, 5, 0), -Vector3.UnitY, out _));
        parent.Transform.LocalScale = new Vector3(2, 6, 2);
        Assert.True(Physics.Ray(new Vector3(50.9f, 5, 0), -Vector3.UnitY, out var hit));
        Assert.Equal(2, hit.Distance, 3);
        box.Size = new Vector3(1, 0.5f, 1);
        Assert.True(Physics.Ray(new Vector3(50.9f, 5, 0), -Vector3.UnitY, out hit));
        Assert.Equal(3.5f, hit.Distance, 3);
    }

    [Fact]
    public void A_ball_finds_every_collider_once()
    {
        var near = new Collider[]
        {
            new Blocks().Floor(-9, 9, -1).Place(),
            Place(new BoxCollider { Trigger = true }, new Vector3(1.2f, 0.5f, 0)),
            Place(new CapsuleCollider { Radius = 0.3f }, new Vector3(0, 0.9f, 1)),
        };
        Place(new SphereCollider(), new Vector3(-1.6f, 0, 0));
        var found = new Collider[8];
        var count = Physics.Overlap(default, 1, found);
        Assert.Equal(near.OrderBy(c => c.GetHashCode()), found[..count].OrderBy(c => c.GetHashCode()));
        Assert.Equal(2, Physics.Overlap(default, 1, found.AsSpan(0, 2)));
        Assert.Equal(0, Physics.Overlap(new Vector3(0, 99, 0), 1, found));
        Assert.All(found, Assert.Null);
    }

    [Fact]
    public void The_closest_point_of_a_turned_box_and_of_its_bounds()
    {
        var box = Place(new BoxCollider { Size = new Vector3(2, 2, 2) }, default);
        box.Transform.LocalAngles = new Vector3(0, 45, 0);
        Near(new Vector3(MathF.Sqrt(2), 0.5f, 0), box.ClosestPoint(new Vector3(5, 0.5f, 0)));
        Near(new Vector3(0.1f, 0.2f, 0.3f), box.ClosestPoint(new Vector3(0.1f, 0.2f, 0.3f)));
        Near(new Vector3(MathF.Sqrt(2), 1, MathF.Sqrt(2)), box.Bounds.Closest(new Vector3(5, 5, 5)));
    }

    [Fact]
    public void A_mesh_is_hit_from_its_front_and_takes_up_its_new_shape()
    {
        var ground = new Blocks().Floor(-2, 2).Place();
        Assert.True(Physics.Ray(new Vector3(0, 3, 0), -Vector3.UnitY, out var hit));
        Near(Vector3.UnitY, hit.Normal);
        Assert.False(Physics.Ray(new Vector3(0, -3, 0), Vector3.UnitY, out _), "from below it is open");

        var higher = new Blocks().Floor(-2, 2, 1).Mesh();
        var mesh = ground.Mesh!;
        mesh.Vertices = [.. higher.Vertices, .. new Vector3[50]];
        mesh.Triangles = [.. higher.Triangles, .. new int[300]];
        ground.Mesh = mesh;
        Assert.True(Physics.Ray(new Vector3(0, 3, 0), -Vector3.UnitY, out hit));
        Assert.Equal(1.5f, hit.Distance, 3);

        mesh.Clear();
        ground.Mesh = mesh;
        Assert.False(Physics.Ray(new Vector3(0, 3, 0), -Vector3.UnitY, out _));
    }

    [Fact]
    public void A_mirrored_mesh_is_hit_from_outside_too()
    {
        var block = Place(new MeshCollider { Mesh = new Blocks().Add(0, 0, 0).Mesh() }, default);
        block.Transform.LocalScale = new Vector3(-1, 1, 1);
        Assert.True(Physics.Ray(new Vector3(-5, 0, 0), Vector3.UnitX, out var hit));
        Near(new Vector3(-0.5f, 0, 0), hit.Point);
        Near(-Vector3.UnitX, hit.Normal);
        Near(new Vector3(0.5f, 0.2f, 0), block.ClosestPoint(new Vector3(3, 0.2f, 0)));
    }

    [Theory]
    [InlineData(900)]
    [InlineData(-900)]
    public void A_mesh_with_triangles_without_corners_is_not_hit(int corner)
    {
        var ground = new Blocks().Floor(-2, 2).Mesh();
        var collider = new MeshCollider { Mesh = ground };
        Place(collider, default);
        Assert.True(Physics.Ray(new Vector3(0, 3, 0), -Vector3.UnitY, out _));
        ground.Triangles = [.. ground.Triangles, 0, 1, corner];
        collider.Mesh = ground;
        Assert.False(Physics.Ray(new Vector3(0, 3, 0), -Vector3.UnitY, out _));
    }

    [Fact]
    public void No_ray_slips_through_a_seam()
    {
        new Blocks().Floor(-8, 8).Place();
        for (var i = 0; i < 2000; i++)
        {
            // Along seams, across corners and along the diagonals inside the blocks.
            var x = -7 + i % 29 * 0.5f;
            var z = i % 2 == 0 ? x : -7 + i / 29 % 29 * 0.5f;
            Assert.True(Physics.Ray(new Vector3(x, 9, z), new Vector3(0.01f * (i % 3), -1, 0), out _), $"at {x}, {z}");
        }
    }
}
