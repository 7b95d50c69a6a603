using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

/// <summary>What keeps its place in a window of any size.</summary>
public sealed class AnchorTests : ScreenTests
{
    [Fact]
    public void Corners_and_backgrounds_follow_the_window()
    {
        var corner = new SceneObject("corner") { Parts = { new ZoltAnchor { side = ZoltAnchor.Side.TopRight } } };
        var background = new UITextureBorder();
        Scenes.Add(new SceneObject("screen") { Parts = { corner, Holding(background) } });
        Frames();
        Assert.Equal(new Vector3(500, 300, 0), corner.Transform.LocalPosition);
        Screen.Resize(1920, 1080);
        Frames();
        Assert.Equal(new Vector3(534, 300, 0), corner.Transform.LocalPosition);
        Assert.Equal(new Border(-67, -1, -67, -1), background.Border);
        Assert.Equal(Vector3.Zero, TeskUI.ScreenPoint(new Vector3(960, 540, 0)));
        Assert.Equal(new Vector3(533.5f, -300, 0), TeskUI.FromScreenPoint(new Vector3(1920, 1080, 0)));
    }

    [Fact]
    public void An_anchored_object_is_placed_again_after_its_animation_and_when_its_anchor_is_enabled()
    {
        var anchor = new ZoltAnchor { side = ZoltAnchor.Side.Left };
        var player = new ClipPlayer { Clips = [new Clip("in", 0.1f)], PlaysOnWake = "in" };
        var corner = new SceneObject("corner") { Parts = { player, anchor } };
        Scenes.Add(corner);
        Frames();
        Assert.Equal(Vector3.Zero, corner.Transform.LocalPosition);
        Frames(10);
        Assert.Equal(new Vector3(-500, 0, 0), corner.Transform.LocalPosition);

        anchor.side = ZoltAnchor.Side.Right;
        Frames();
        Assert.Equal(-500, corner.Transform.LocalPosition.X);
        anchor.Enabled = true;
        Frames();
        Assert.Equal(500, corner.Transform.LocalPosition.X);
    }
}
