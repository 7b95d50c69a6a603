using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

public class CharmTests
{
    [Fact]
    public void A_charm_swings_back_from_a_move_and_comes_to_rest_where_it_hung()
    {
        Runtime.Start(headless: true);
        var charm = new SceneObject("charm") { Parts = { new BreloqueFix { ring = new Vector3(0, 0.5f, 0) } } };
        charm.Transform.LocalPosition = new Vector3(0, -0.5f, 0);
        var weapon = new SceneObject("weapon") { Parts = { charm } };
        Scenes.Add(weapon);
        for (var frame = 0; frame < 5; frame++)
        {
            weapon.Transform.Position += new Vector3(0.1f, 0, 0);
            Runtime.Frame(0.02f);
        }
        Assert.InRange(charm.Transform.Position.X - weapon.Transform.Position.X, -0.4f, -0.05f);
        Assert.Equal(0, Vector3.Distance(charm.Transform.PointToWorld(new(0, 0.5f, 0)), weapon.Transform.Position), 0.01f);
        for (var frame = 0; frame < 300; frame++) Runtime.Frame(0.02f);
        Assert.Equal(0, charm.Transform.LocalPosition.X, 0.01f);
        Runtime.Stop();
    }
}
