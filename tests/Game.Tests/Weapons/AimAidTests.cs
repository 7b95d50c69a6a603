using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>What is drawn on the ground tells the truth.</summary>
public sealed class AimAidTests : IDisposable
{
    static readonly Vector3 hand = new(0, 1.2f, 0.3f);

    readonly MeshRenderer shown = new();
    readonly SceneObject ring = new("ring");
    readonly ShootingSectorController aid;

    public AimAidTests()
    {
        Runtime.Start(headless: true);
        aid = new ShootingSectorController { VisionMeshFilter = shown, defeatRadius = ring };
        Scenes.Add(new SceneObject("aid") { Parts = { aid, new SceneObject("shape") { Parts = { shown } }, ring } });
    }

    public void Dispose() => Runtime.Stop();

    [Theory]
    [InlineData(4, 0), InlineData(12, 0), InlineData(8, 2), InlineData(8, -2)]
    public void The_ring_lies_where_the_throw_comes_down(float distance, float height)
    {
        var speed = Ballistics.At45(hand, new Vector3(0, height, distance)).Length();
        aid.DrawGranadeTrajectory(12, speed, MathF.PI / 4, 0.1f, hand, 4, new Vector3(0, height, 0));
        Assert.Equal(distance, ring.Transform.LocalPosition.Z, 0.05f);
        Assert.InRange(ring.Transform.LocalPosition.Y - height, 0, 0.2f);
    }

    [Fact]
    public void The_sector_ends_at_walls()
    {
        var wall = new BoxCollider { Center = new Vector3(2, 1, 5.5f), Size = new Vector3(4, 2, 1) };            // on the right half
        Scenes.Add(new SceneObject("wall") { Layer = Layers.World, Parts = { wall } });
        Runtime.Frame(0.02f);
        aid.DrawShootingSector(40, 10, 0.5f, hand, new Vector3(0, -1, 0));
        var corners = shown.Mesh!.Vertices;
        Assert.All(corners.Where(static corner => corner.X > 0.1f), static corner => Assert.InRange(corner.Z, 4, 5));
        Assert.Contains(corners, static corner => corner.X < -1 && corner.Z > 9);
        aid.ClearMesh();
        Assert.False(shown.Enabled);
    }
}
