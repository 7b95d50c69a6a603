using System.Numerics;
using Vantor.Engine;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

public class SoundTests
{
    readonly SoundClip shot = new("shot", 100, new float[20]);

    public SoundTests()
    {
        Runtime.Start(headless: true);
        static Template Player(bool spatial) =>
            new(new SceneObject("sound") { Parts = { new SoundSource { Spatial = spatial }, new AutoDestroyScript() } });
        Scenes.Add(new SceneObject("sounds") { Parts = { new AssetBundle4 { soundPrefab = Player(true), soundPrefab2D = Player(false) } } });
        Scenes.Add(new SceneObject("application") { Parts = { new ObjectsHolderScript() } });
        Frames(1);
    }

    static SoundSource[] Playing => [.. Scenes.All<SoundSource>()];

    [Fact]
    public void One_clip_sounds_once_a_frame_at_a_point_and_its_player_is_used_again()
    {
        Zolt.PlayClipAtPoint(shot, Vector3.One, 1, 1);
        Zolt.PlayClipAtPoint(shot, Vector3.Zero, 1, 1);
        var first = Assert.Single(Playing);
        Assert.Equal((shot, Vector3.One), (first.Clip, first.Transform.Position));
        Frames(1);
        Zolt.PlayClipAtPoint(shot, Vector3.One, 1, 1);
        Assert.Equal(2, Playing.Length);
        Frames(20);
        Assert.Empty(Playing);
        Zolt.PlayClip(shot);
        Zolt.PlayClip(shot);
        Assert.All(Playing, player => Assert.False(player.Spatial));
        Assert.Equal(2, Playing.Length);
    }

    [Fact]
    public void A_sound_follows_its_object()
    {
        var car = new SceneObject("car");
        Scenes.Add(car);
        Zolt.PlayClipAtObject(shot, car.Transform, 1, 0.5f);
        car.Transform.Position = new Vector3(5, 0, 0);
        Assert.Equal(new Vector3(5, 0, 0), Assert.Single(Playing).Transform.Position);
    }
}
