namespace Vantor.Content.Build;

/// <summary>Every short sound of the game: dry, and told apart at once.</summary>
static class Effects
{
    public static readonly Dictionary<string, Func<Take>> All = new()
    {
        ["shot-pistol"] = () => new Take(0.28f)
            .Noise(5200, 900, 1, 0.035f)
            .Tone(260, 70, 0.7f, 0.04f, square: 0.3f)
            .Noise(700, 200, 0.35f, 0.09f),
        ["shot-submachine"] = () => new Take(0.18f, 2).Noise(6500, 1500, 1, 0.022f).Tone(330, 110, 0.5f, 0.025f, square: 0.4f),
        ["shot-rifle"] = () => new Take(0.4f, 3)
            .Noise(9000, 3000, 0.9f, 0.012f)                              // crack
            .Noise(4200, 700, 1.1f, 0.05f)
            .Tone(420, 95, 0.55f, 0.035f, square: 0.35f)                  // body, high enough for small speakers
            .Tone(170, 55, 0.4f, 0.05f)
            .Noise(1400, 300, 0.45f, 0.12f),
        ["shot-shotgun"] = () => new Take(0.6f, 4)
            .Noise(3000, 250, 1.2f, 0.11f)
            .Tone(120, 34, 1, 0.1f, square: 0.4f)
            .Noise(500, 90, 0.6f, 0.2f),
        ["shot-sniper"] = () => new Take(0.9f, 5)
            .Noise(6000, 300, 1.2f, 0.07f)
            .Tone(150, 38, 1, 0.1f, square: 0.3f)
            .Noise(1100, 120, 0.5f, 0.3f)
            .Echo(0.14f, 0.3f),
        ["shot-machine-gun"] = () => new Take(0.26f, 6)
            .Noise(8000, 2500, 0.8f, 0.01f)
            .Noise(3400, 600, 1.1f, 0.045f)
            .Tone(300, 80, 0.6f, 0.04f, square: 0.5f)
            .Tone(120, 55, 0.35f, 0.05f),
        ["shot-silent"] = () => new Take(0.14f, 36).Noise(1600, 500, 0.7f, 0.025f).Tone(420, 160, 0.4f, 0.015f),
        ["shot-rocket"] = () => new Take(0.9f, 7).Noise(400, 2600, 1, 0.3f, attack: 0.04f).Tone(90, 240, 0.4f, 0.25f, square: 0.2f),
        ["explosion"] = () => new Take(1.5f, 8)
            .Noise(2400, 60, 1.4f, 0.28f)
            .Tone(75, 24, 1.2f, 0.3f, square: 0.3f)
            .Noise(300, 60, 0.8f, 0.5f)
            .Echo(0.19f, 0.25f),
        ["reload-out"] = () => new Take(0.16f, 9)
            .Noise(5000, 2500, 0.8f, 0.012f)
            .Tone(900, 500, 0.3f, 0.02f, square: 0.7f)
            .Noise(3000, 900, 0.6f, 0.02f, 0.07f),
        ["reload-in"] = () => new Take(0.22f, 10)
            .Noise(2500, 900, 0.8f, 0.02f)
            .Noise(6000, 3000, 0.9f, 0.012f, 0.09f)
            .Tone(500, 900, 0.35f, 0.02f, 0.09f, square: 0.8f),
        ["empty"] = () => new Take(0.09f, 11).Noise(7000, 4000, 0.7f, 0.008f).Tone(1300, 1100, 0.4f, 0.01f, square: 0.8f),
        ["step-1"] = () => Step(12, 1),
        ["step-2"] = () => Step(13, 1.14f),
        ["step-3"] = () => Step(14, 0.88f),
        ["hit"] = () => new Take(0.12f, 16).Noise(2600, 700, 0.9f, 0.018f).Tone(620, 300, 0.6f, 0.02f),
        ["hit-head"] = () => new Take(0.2f, 17).Tone(1900, 1500, 0.8f, 0.05f, square: 0.2f).Noise(6000, 3000, 0.4f, 0.01f),
        ["knock"] = () => new Take(0.11f, 37).Noise(5500, 1500, 0.9f, 0.012f).Tone(760, 380, 0.35f, 0.014f).Noise(2400, 900, 0.5f, 0.03f, 0.01f),
        ["hurt"] = () => new Take(0.22f, 18).Tone(230, 130, 1, 0.06f, square: 0.5f).Noise(900, 300, 0.5f, 0.04f),
        ["kill"] = () => new Take(0.42f, 19).Note(660, 0.7f, 0.07f, square: 0.15f).Note(990, 0.8f, 0.11f, 0.08f, square: 0.15f),
        ["death"] = () => new Take(0.7f, 20).Tone(300, 70, 1, 0.2f, square: 0.4f).Noise(600, 150, 0.5f, 0.15f),
        ["pickup"] = () => new Take(0.26f, 21).Tone(520, 780, 0.7f, 0.06f).Note(1040, 0.6f, 0.08f, 0.07f),
        ["coin"] = () => new Take(0.35f, 22).Note(1320, 0.6f, 0.05f, square: 0.1f).Note(1760, 0.7f, 0.11f, 0.06f, square: 0.1f),
        ["click"] = () => new Take(0.06f, 23).Tone(900, 600, 0.8f, 0.012f).Noise(5000, 3000, 0.25f, 0.005f),
        ["back"] = () => new Take(0.08f, 24).Tone(600, 380, 0.8f, 0.018f),
        ["open"] = () => new Take(0.2f, 25).Tone(380, 620, 0.6f, 0.06f, attack: 0.01f).Noise(2500, 4500, 0.15f, 0.05f, attack: 0.02f),
        ["error"] = () => new Take(0.3f, 26)
            .Tone(210, 200, 0.8f, 0.08f, square: 0.6f, length: 0.12f)
            .Tone(160, 150, 0.8f, 0.09f, 0.13f, square: 0.6f),
        ["door"] = () => new Take(0.6f, 27)
            .Noise(500, 900, 0.7f, 0.25f, attack: 0.05f)
            .Tone(70, 95, 0.6f, 0.3f, square: 0.3f, attack: 0.05f)
            .Noise(1500, 400, 0.9f, 0.03f, 0.5f),
        ["jump"] = () => new Take(0.18f, 28).Tone(260, 480, 0.6f, 0.06f).Noise(1500, 700, 0.3f, 0.03f),
        ["tick"] = () => new Take(0.07f, 29).Note(1500, 0.8f, 0.012f, square: 0.3f),
        ["level"] = () => new Take(1.3f, 30)
            .Note(523, 0.5f, 0.16f)
            .Note(659, 0.5f, 0.16f, 0.12f)
            .Note(784, 0.5f, 0.2f, 0.24f)
            .Note(1047, 0.7f, 0.35f, 0.36f)
            .Echo(0.17f, 0.2f),
        ["win"] = () => new Take(1.8f, 31)
            .Note(392, 0.5f, 0.2f, square: 0.2f)
            .Note(523, 0.5f, 0.2f, 0.16f, square: 0.2f)
            .Note(659, 0.5f, 0.25f, 0.32f, square: 0.2f)
            .Note(784, 0.7f, 0.6f, 0.48f, square: 0.2f)
            .Echo(0.21f, 0.25f),
        ["lose"] = () => new Take(1.6f, 32)
            .Note(392, 0.6f, 0.25f)
            .Note(349, 0.6f, 0.25f, 0.25f)
            .Tone(294, 280, 0.7f, 0.6f, 0.5f)
            .Echo(0.23f, 0.25f),
        ["swing"] = () => new Take(0.2f, 33).Noise(900, 3200, 0.8f, 0.08f, attack: 0.04f),
        ["fuse"] = Fuse,
        ["siren"] = () => new Take(2.4f, 44)
            .Tone(420, 880, 0.7f, 0.9f, length: 0.8f, square: 0.4f, attack: 0.1f)
            .Tone(880, 420, 0.7f, 0.9f, 0.8f, length: 0.8f, square: 0.4f)
            .Tone(420, 880, 0.7f, 0.5f, 1.6f, length: 0.8f, square: 0.4f),
        ["growl-1"] = () => Growl(40, 1),
        ["growl-2"] = () => Growl(41, 0.8f),
        ["claw"] = () => new Take(0.32f, 42).Noise(700, 2400, 0.8f, 0.07f, attack: 0.05f).Tone(150, 90, 0.7f, 0.08f, square: 0.7f, attack: 0.02f),
        ["monster-death"] = () => new Take(0.9f, 43)
            .Tone(190, 48, 1, 0.28f, square: 0.7f, attack: 0.02f)
            .Tone(203, 52, 0.6f, 0.28f, square: 0.7f, attack: 0.02f)
            .Noise(700, 120, 0.6f, 0.25f),
        ["engine"] = Engine,
        ["clock"] = () => new Take(1, 45).Note(1100, 0.7f, 0.05f, square: 0.4f, length: 0.08f),     // once a second, again and again
        ["beep"] = () => new Take(0.12f, 35).Note(1100, 0.7f, 0.05f, square: 0.4f, length: 0.08f),
    };

    /// <summary>The engine of a car. The sound goes on from its end, and is played faster as the engine turns faster.</summary>
    static Take Engine()
    {
        const float length = 0.48f;
        const int strokes = 16;
        var engine = new Take(length, 38, loop: true);
        for (var stroke = 0; stroke < strokes; stroke++)
        {
            var (start, weight) = (stroke * length / strokes, stroke % 4 == 0 ? 1 : 0.75f);
            engine.Tone(300, 90, weight, 0.014f, start, square: 0.6f).Noise(2400, 600, 0.9f * weight, 0.014f, start);
        }
        return engine;
    }

    /// <summary>Sparks that overlap, so that it hisses on from its end.</summary>
    static Take Fuse()
    {
        const float length = 0.8f;
        const int sparks = 80;
        var (fuse, chance) = (new Take(length, 34, loop: true), new Random(34));
        for (var spark = 0; spark < sparks; spark++)
            fuse.Noise(6000, 7000, 0.4f + chance.NextSingle() * 0.6f, 0.02f, spark * length / sparks, length: length / 4);
        return fuse;
    }

    static Take Step(int seed, float high) => new Take(0.14f, seed)
        .Noise(3200 * high, 900 * high, 0.9f, 0.012f)
        .Tone(330 * high, 170 * high, 0.35f, 0.016f)
        .Noise(1500 * high, 500 * high, 0.6f, 0.035f, 0.018f);

    /// <summary>Two voices that are a little out of tune, and breath: low, yet high enough for small speakers.</summary>
    static Take Growl(int seed, float high) => new Take(0.8f, seed)
        .Tone(184 * high, 132 * high, 0.9f, 0.3f, square: 0.8f, attack: 0.12f)
        .Tone(198 * high, 140 * high, 0.7f, 0.3f, square: 0.8f, attack: 0.12f)
        .Noise(520 * high, 240 * high, 0.7f, 0.3f, attack: 0.1f);

    /// <summary>
    /// The peak of a sound, from 0 to 1. Most are played as they are, so their balance is made here: a step lies far below a shot.
    /// </summary>
    public static float Loudness(string name) => name switch
    {
        "explosion" or "shot-rocket" or "shot-shotgun" or "shot-sniper" => 0.9f,
        _ when name.StartsWith("shot-") => 0.7f,
        _ when name.StartsWith("step-") => 0.22f,
        "engine" => 0.3f,
        "click" or "back" or "open" or "tick" or "clock" or "siren" => 0.2f,
        "error" or "beep" or "fuse" or "jump" or "swing" or "hit" or "hit-head" or "knock" => 0.3f,
        _ => 0.45f,
    };
}
