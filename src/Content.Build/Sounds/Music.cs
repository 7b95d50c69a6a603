namespace Vantor.Content.Build;

/// <summary>
/// Quiet loops of four parts: pads, a bass, plucked notes, a low pulse. Each part leaves something out or turns the chords round, so that
/// the ear is not told the same thing every half minute.
/// </summary>
static class Music
{
    /// <summary>What makes one loop unlike the others.</summary>
    sealed record Piece
    {
        /// <summary>Seconds from beat to beat.</summary>
        public required float Beat { get; init; }

        /// <summary>Semitones from A below middle C.</summary>
        public required int[][] Chords { get; init; }

        /// <summary>Which note of the chord is plucked, beat by beat.</summary>
        public required int[] Steps { get; init; }

        public required float Pulse { get; init; }

        /// <summary>The peak: shots and steps are heard above it.</summary>
        public float Loudness { get; init; } = 0.2f;

        public required int Seed { get; init; }
    }

    /// <summary>A quarter of the loop: how many notes are plucked and how high, whether the pulse goes, which chord it begins with.</summary>
    sealed record Part
    {
        public required float Notes { get; init; }
        public bool Pulse { get; init; } = true;
        public int Turn { get; init; }
        public int Octave { get; init; } = 12;
    }

    static readonly Dictionary<string, Piece> pieces = new()
    {
        ["menu"] = new()
        {
            Beat = 0.62f, Pulse = 0.16f, Loudness = 0.26f, Seed = 3,
            Chords = [[0, 7, 12, 16], [-4, 3, 8, 15], [-7, 5, 9, 12], [-2, 5, 10, 14]], Steps = [0, 2, 1, 3, 2, 1, 3, 2],
        },
        ["battle"] = new()
        {
            Beat = 0.44f, Pulse = 0.3f, Seed = 5,
            Chords = [[0, 7, 12, 15], [0, 7, 10, 15], [-4, 3, 8, 12], [-2, 5, 10, 14]], Steps = [0, 0, 2, 1, 0, 3, 2, 1],
        },
        ["calm"] = new()
        {
            Beat = 0.78f, Pulse = 0.08f, Seed = 8,
            Chords = [[3, 10, 15, 19], [-2, 5, 14, 17], [0, 7, 12, 15], [-4, 8, 12, 15]], Steps = [3, 1, 2, 0, 1, 2, 3, 1],
        },
    };

    static readonly Part[] parts =
    [
        new() { Notes = 0.45f }, new() { Notes = 0.8f }, new() { Notes = 0.3f, Pulse = false, Turn = 2, Octave = 24 }, new() { Notes = 0.7f, Turn = 2 },
    ];

    public static IEnumerable<string> Names => pieces.Keys;

    public static float Loudness(string name) => pieces[name].Loudness;

    public static Take Play(string name)
    {
        const int beats = 8;
        var piece = pieces[name];
        var bar = piece.Beat * beats;
        var random = new Random(piece.Seed);
        var take = new Take(bar * piece.Chords.Length * parts.Length, piece.Seed, loop: true);
        for (var number = 0; number < piece.Chords.Length * parts.Length; number++)
        {
            var part = parts[number / piece.Chords.Length];
            var chord = piece.Chords[(number + part.Turn) % piece.Chords.Length];
            var start = number * bar;
            foreach (var note in chord) Pad(take, Pitch(note), start, bar);
            for (var beat = 0; beat < beats; beat++)
            {
                var at = start + beat * piece.Beat;
                if (beat is 0 or 3 or 6) take.Note(Pitch(chord[0] - 12), 0.1f, 0.5f, at, piece.Beat * 3, square: 0.25f, attack: 0.01f, release: 0.1f);
                if (random.NextSingle() < part.Notes)
                {
                    var note = Pitch(chord[piece.Steps[(beat + number / 4 * 3) % piece.Steps.Length]] + part.Octave);
                    var loud = 0.07f + 0.04f * random.NextSingle();
                    take.Note(note, loud, 0.3f, at, bar, square: 0.12f, attack: 0.004f);
                    take.Note(note * 2, loud * 0.3f, 0.12f, at, bar, attack: 0.002f);
                    take.Note(note, loud * 0.3f, 0.3f, at + piece.Beat * 1.5f, bar, attack: 0.004f);        // an echo
                }
                if (!part.Pulse) continue;
                if (beat % 4 == 0) take.Tone(110, 48, piece.Pulse, 0.08f, at, 0.35f);
                if (beat % 4 == 2) take.Noise(3500, 1800, piece.Pulse * 0.3f, 0.05f, at, 0.3f);
                take.Noise(9000, 9000, piece.Pulse * (beat % 2 == 0 ? 0.1f : 0.2f), 0.018f, at + piece.Beat / 2, 0.1f);
            }
        }
        return take;
    }

    /// <summary>Two voices a hair apart, which beat slowly; it is still dying away when the next one rises.</summary>
    static void Pad(Take take, float pitch, float start, float bar)
    {
        foreach (var apart in (float[])[0.9985f, 1.0015f])
            take.Note(pitch * apart, 0.028f, bar, start, bar * 1.3f, square: 0.3f, attack: bar * 0.3f, release: bar * 0.4f);
    }

    static float Pitch(int semitones) => 220 * MathF.Pow(2, semitones / 12f);
}
