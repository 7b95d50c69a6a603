using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

public class ExplosionTests
{
    /// <summary>A thin wall three units from the blast, turned away by an angle, or half a unit from it.</summary>
    [Theory]
    [InlineData(null, 3, 100)]
    [InlineData(0f, 3, 0)]
    [InlineData(45f, 3, 0)]
    [InlineData(60f, 3, 50)]
    [InlineData(60f, 0.5f, 0)]
    [InlineData(85f, 3, 100)]
    public void Walls_swallow_an_explosion_the_more_they_stand_across(float? angle, float distance, float left)
    {
        Runtime.Start(headless: true);
        if (angle is { } turned)
        {
            var wall = new SceneObject("wall") { Layer = Layers.World, Parts = { new BoxCollider { Size = new Vector3(40, 4, 0.01f) } } };
            wall.Transform.Position = new Vector3(0, 0, distance);
            wall.Transform.LocalAngles = new Vector3(0, turned, 0);
            Scenes.Add(wall);
        }
        Assert.Equal(left, GameUtils.ExplosionRaycast(Vector3.Zero, new Vector3(0, 0, 20), 100));
    }
}
