using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

public class StepEaserTests
{
    [Fact]
    public void A_model_glides_over_a_step_and_is_never_left_behind()
    {
        Runtime.Start(headless: true);
        var model = new SceneObject("model") { Parts = { new StepEaser() } };
        var figure = new SceneObject("figure") { Parts = { model } };
        Scenes.Add(figure);
        Runtime.Frame(0.02f);
        figure.Transform.Position = new Vector3(1, 0.5f, 0);
        Runtime.Frame(0.02f);
        Assert.InRange(model.Transform.Position.Y, 0.05f, 0.25f);
        for (var i = 0; i < 20; i++) Runtime.Frame(0.02f);
        Assert.Equal(0.5f, model.Transform.Position.Y, 0.01f);
        figure.Transform.Position = new Vector3(1, 30, 0);
        Runtime.Frame(0.02f);
        Assert.InRange(model.Transform.Position.Y, 29, 30);
    }
}
