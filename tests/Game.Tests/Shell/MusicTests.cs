using Vantor.Engine;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

public class MusicTests
{
    readonly SoundSource source = new();
    readonly MusicManagerScript music = new() { maxVolume = 0.8f, musicClips = [new("Music/menu"), new("Music/battle")] };

    public MusicTests()
    {
        Runtime.Start(headless: true);
        foreach (var name in new[] { "menu", "battle" }) Assets.Put(name, new SoundClip(name, 100, new float[100]));
        Scenes.Add(new SceneObject("music") { Parts = { source, music } });
    }

    static void Seconds(float seconds) => Frames((int)MathF.Round(seconds / 0.02f));

    [Fact]
    public void One_track_fades_out_before_the_next_one_fades_in()
    {
        Seconds(4);
        Assert.Equal(("menu", 0.8f, true), (source.Clip!.Name, source.Volume, source.Loop));
        music.ChangeMusic(1);
        music.ChangeMusic(1);
        Seconds(1);
        Assert.Equal("menu", source.Clip!.Name);
        Assert.Equal(0.4f, source.Volume, 0.03f);
        Seconds(2);
        Assert.Equal("battle", source.Clip!.Name);
        Assert.Equal(0.4f, source.Volume, 0.03f);
        Seconds(2);
        Assert.Equal(0.8f, source.Volume);
    }

    [Fact]
    public void Muted_it_is_hardly_heard_and_an_unknown_track_is_silence()
    {
        Seconds(4);
        music.Mute(true);
        Seconds(1);
        Assert.Equal(0.05f, source.Volume);
        music.Mute(false);
        Assert.Equal(0.8f, source.Volume);
        music.ChangeMusic(7);
        Assert.False(source.Playing);
        Assert.Null(source.Clip);
        Seconds(3);
        music.ChangeMusic(0);
        Seconds(3);
        Assert.True(source.Playing);
    }
}
