using System.Numerics;

namespace Vantor.Engine.Tests;

public class SoundTests
{
    readonly SceneObject ear = new("ear");

    public SoundTests()
    {
        Runtime.Start(headless: true);
        Scenes.Add(ear);
        Sound.Listener = ear.Transform;
    }

    static SoundClip Clip(float seconds) => new("tone", 1000, Enumerable.Repeat(0.5f, (int)(seconds * 1000)).ToArray());

    static int FramesUntil(Func<bool> end)
    {
        for (var frames = 0; frames < 1000; frames++, Runtime.Frame(0.02f))
            if (end()) return frames;
        return -1;
    }

    [Fact]
    public void Without_a_sound_card_a_clip_takes_its_time_and_its_source_goes()
    {
        var source = Sound.Play(Clip(0.5f), pitch: 0.5f);
        Assert.True(source.Playing);
        Assert.InRange(FramesUntil(() => !source.Playing), 49, 51);
        Runtime.Frame(0.02f);
        Assert.False(source.IsAlive);
    }

    [Fact]
    public void Sources_wait_pause_loop_and_fall_silent_with_their_object()
    {
        var source = new SoundSource { Clip = Clip(0.1f) };
        var place = new SceneObject("place") { Parts = { source } };
        Scenes.Add(place);
        Assert.False(source.Playing);
        source.Play(delay: 0.2f);
        Assert.InRange(FramesUntil(() => !source.Playing), 14, 16);

        source.Play();
        for (var frame = 0; frame < 3; frame++) Runtime.Frame(0.02f);
        source.Pause();
        for (var frame = 0; frame < 10; frame++) Runtime.Frame(0.02f);
        source.Play();
        Assert.InRange(FramesUntil(() => !source.Playing), 1, 3);        // only the rest of it

        source.Loop = true;
        source.Play();
        Assert.Equal(-1, FramesUntil(() => !source.Playing));
        source.Loop = false;
        Assert.InRange(FramesUntil(() => !source.Playing), 1, 6);        // it plays out
        source.Loop = true;
        source.Play();
        source.Pause();
        Assert.False(source.Playing);
        source.Play();
        Assert.True(source.Playing);
        place.ActiveSelf = false;
        Assert.False(source.Playing);

        source.PlaysOnWake = true;
        place.ActiveSelf = true;
        Assert.True(source.Playing);
        source.PlaysOnWake = false;
        Assert.False(Template.Copy(place).Get<SoundSource>()!.Playing);
    }

    [Fact]
    public void A_sound_follows_its_object_and_stays_where_that_ended()
    {
        var walker = new SceneObject("walker");
        Scenes.Add(walker);
        var source = Sound.Play(Clip(5), on: walker);
        walker.Transform.Position = new Vector3(5, 0, 0);
        Runtime.Frame(0.02f);
        Assert.Equal(5, source.Transform.Position.X);
        walker.DestroyNow();
        Runtime.Frame(0.02f);
        Assert.True(source.Playing);
        Assert.Equal(5, source.Transform.Position.X);
    }

    static (float Left, float Right) Loudness(Mixer mixer)
    {
        var pairs = new float[2048];
        mixer.Mix(pairs);
        return (pairs.Where((_, i) => i % 2 == 0).Max(MathF.Abs), pairs.Where((_, i) => i % 2 == 1).Max(MathF.Abs));
    }

    [Fact]
    public void Ears_hear_direction_and_distance()
    {
        (float Left, float Right) At(float x, float z)
        {
            var source = new SoundSource { Clip = Clip(1) };
            var place = new SceneObject("place") { Parts = { source } };
            Scenes.Add(place);
            place.Transform.Position = new Vector3(x, 0, z);
            return source.Hear(ear.Transform);
        }

        Assert.Equal((1, 1), At(0, 0));
        Assert.True(At(10, 0) is var right && right.Right > right.Left * 2);
        Assert.True(At(-10, 0) is var left && left.Left > left.Right * 2);
        Assert.True(At(0, 20).Left < At(0, 10).Left);
        Assert.Equal((0, 0), At(0, 60));
        ear.Transform.LocalAngles = new Vector3(0, 180, 0);
        Assert.True(At(10, 0) is var turned && turned.Left > turned.Right * 2);
    }

    [Fact]
    public void What_plays_is_heard_from_where_it_is()
    {
        var source = Sound.Play(Clip(5), at: new Vector3(10, 0, 0));
        Loudness(Sound.Mixer);
        Assert.True(Loudness(Sound.Mixer) is { Left: < 0.01f, Right: > 0.1f });
        source.Transform.Position = new Vector3(-10, 0, 0);
        Runtime.Frame(0.02f);
        Loudness(Sound.Mixer);
        Assert.True(Loudness(Sound.Mixer) is { Left: > 0.1f, Right: < 0.01f });
        source.Stop();
        Loudness(Sound.Mixer);
        Assert.Equal((0, 0), Loudness(Sound.Mixer));
    }

    [Fact]
    public void The_mixer_plays_each_voice_at_its_pitch_and_never_rattles()
    {
        var mixer = new Mixer();
        var ramp = new SoundClip("ramp", Mixer.Rate, [.. Enumerable.Range(0, 1000).Select(i => i / 1000f)]);
        mixer.Add(new Voice(ramp, 0) { Left = 1, Right = 0.5f, Pitch = 2 });
        var pairs = new float[1200];
        mixer.Mix(pairs);
        Assert.Equal(0.4f, pairs[200 * 2], 0.001f);
        Assert.Equal(0.2f, pairs[200 * 2 + 1], 0.001f);
        Assert.Equal(0, pairs[501 * 2]);

        for (var i = 0; i < 20; i++) mixer.Add(new Voice(Clip(1), 0) { Left = 1, Right = 1 });
        Loudness(mixer);
        Assert.InRange(Loudness(mixer).Left, 0.9f, 1f);
    }

    [Fact]
    public void A_button_is_heard_to_the_end_while_the_scene_changes()
    {
        Assets.Register("next", () => new SceneObject("next"));
        var (click, shot) = (Sound.Play(Clip(5)), Sound.Play(Clip(5), at: Vector3.Zero));
        Scenes.Load("next");
        Runtime.Frame(0.02f);
        Assert.True(click.Playing);
        Assert.False(shot.Playing);
    }

    /// <summary>A sudden step would click.</summary>
    [Fact]
    public void Loudness_changes_little_by_little()
    {
        var mixer = new Mixer();
        var voice = new Voice(Clip(1), 0) { Loop = true, Left = 1, Right = 1 };
        mixer.Add(voice);
        var pairs = new float[200];
        mixer.Mix(pairs);
        voice.Left = voice.Right = 0;
        mixer.Mix(pairs);
        for (var i = 0; i < pairs.Length; i++) Assert.Equal(0.5f * (1 - (i / 2 + 1) / 100f), pairs[i], 0.001f);
    }

    /// <summary>Where somebody stands is no number for a moment: he is silent, and everything else is heard.</summary>
    [Fact]
    public void An_impossible_sound_silences_no_other()
    {
        var mixer = new Mixer { Hall = 1 };
        mixer.Add(new Voice(Clip(1), 0) { Loop = true, Left = float.NaN, Right = float.PositiveInfinity });
        mixer.Add(new Voice(Clip(1), 0) { Loop = true, Left = 1, Right = 1 });
        Loudness(mixer);
        Assert.InRange(Loudness(mixer).Left, 0.4f, 1f);
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(12.5f, 0.5f)]
    [InlineData(20, 0)]
    public void A_hall_is_heard_by_who_is_near(float distance, float amount)
    {
        var hall = new SceneObject("hall") { Transform = { LocalPosition = new Vector3(distance, 0, 0) }, Parts = { new ReverbZone() } };
        Scenes.Add(hall);
        Sound.Play(Clip(5));
        Runtime.Frame(0.02f);
        Assert.Equal(amount, Sound.Mixer.Hall);
        hall.ActiveSelf = false;
        Runtime.Frame(0.02f);
        Assert.Equal(0, Sound.Mixer.Hall);
    }

    [Fact]
    public void A_hall_answers_after_the_sound_has_ended_and_falls_silent()
    {
        var mixer = new Mixer { Hall = 1 };
        mixer.Add(new Voice(Clip(0.02f), 0) { Left = 1, Right = 1 });
        var loudness = Enumerable.Range(0, 400).Select(_ => Loudness(mixer).Left).ToArray();
        Assert.InRange(loudness[5], 0.01f, 0.3f);
        Assert.InRange(loudness[^1], 0, 0.0001f);
    }

    [Fact]
    public void Wave_files_of_several_kinds_are_read_as_one_channel()
    {
        byte[] Wave(short kind, short channels, short bits, params byte[] data) =>
            [.. "RIFF"u8, 0, 0, 0, 0, .. "WAVE"u8, .. "LIST"u8, 3, 0, 0, 0, 1, 2, 3, 0, .. "fmt "u8, 16, 0, 0, 0,
             (byte)kind, 0, (byte)channels, 0, 0x40, 0x1F, 0, 0, 0, 0, 0, 0, 0, 0, (byte)bits, 0, .. "data"u8, (byte)data.Length, 0, 0, 0, .. data];

        var clip = SoundClip.FromWav("a", Wave(1, 1, 16, 0, 0x40, 0, 0xC0))!;
        Assert.Equal(8000, clip.Rate);
        Assert.Equal([0.5f, -0.5f], clip.Samples);
        Assert.Equal([0.25f], SoundClip.FromWav("a", Wave(1, 2, 8, 192, 128))!.Samples);
        Assert.Equal([-0.5f], SoundClip.FromWav("a", Wave(1, 1, 24, 0, 0, 0xC0))!.Samples);
        Assert.Equal([1f], SoundClip.FromWav("a", Wave(3, 1, 32, 0, 0, 0x80, 0x3F))!.Samples);
        Assert.Equal([0f, 1f], SoundClip.FromWav("a", Wave(3, 1, 32, 0, 0, 0xC0, 0x7F, 0, 0, 0x80, 0x7F))!.Samples);    // no number, and infinity
        Assert.Null(SoundClip.FromWav("a", Wave(85, 1, 16, 1, 2)));
        Assert.Null(SoundClip.FromWav("a", Wave(1, 0, 16, 1, 2)));
        Assert.Null(SoundClip.FromWav("a", [1, 2, 3]));
    }
}
