namespace Vantor.Content.Build;

/// <summary>Three quiet loops, each a few chords that come back with small changes: soft pads, plucked notes, a low pulse.</summary>
static class Music
{
    sealed record Piece(float Beat, int[][] Chords, int[] Steps, float Pulse, int Seed);

    static readonly Dictionary<string, Piece> pieces = new()
    {
        // Semitones from A below middle C.
        ["menu"] = new(0.62f, [[0, 7, 12, 16], [-4, 3, 8, 15], [-7, 5, 9, 12], [-2, 5, 10, 14]], [0, 2, 1, 3, 2, 1, 3, 2], 0.18f, 3),
        ["battle"] = new(0.44f, [[0, 7, 12, 15], [0, 7, 10, 15], [-4, 3, 8, 12], [-2, 5, 10, 14]], [0, 0, 2, 1, 0, 3, 2, 1], 0.34f, 5),
        ["calm"] = new(0.78f, [[3, 10, 15, 19], [-2, 5, 14, 17], [0, 7, 12, 15], [-4, 8, 12, 15]], [3, 1, 2, 0, 1, 2, 3, 1], 0.08f, 8),
    };

    public static IEnumerable<string> Names => pieces.Keys;

    public static Take Play(string name)
    {
        const int beats = 8, rounds = 2;
        var piece = pieces[name];
        var bar = piece.Beat * beats;
        var random = new Random(piece.Seed);
        var take = new Take(bar * piece.Chords.Length * rounds, piece.Seed);
        for (var number = 0; number < piece.Chords.Length * rounds; number++)
        {
            var chord = piece.Chords[number % piece.Chords.Length];
            var start = number * bar;
            foreach (var note in chord) take.Note(Pitch(note), 0.05f, bar * 0.7f, start, bar, attack: bar * 0.3f);
            take.Note(Pitch(chord[0] - 12), 0.12f, bar * 0.5f, start, bar, attack: 0.05f);
            for (var beat = 0; beat < beats; beat++)
            {
                var at = start + beat * piece.Beat;
                if (random.NextSingle() < 0.82f)
                {
                    var note = chord[piece.Steps[(beat + number / 4 * 3) % piece.Steps.Length]] + 12;
                    take.Note(Pitch(note), 0.13f, 0.28f, at, bar, attack: 0.004f);
                }
                if (beat % 2 == 0) take.Tone(95, 45, piece.Pulse, 0.07f, at, 0.3f);
                else take.Noise(6000, 5000, piece.Pulse * 0.25f, 0.02f, at, 0.1f);
            }
        }
        return take;
    }

    static float Pitch(int semitones) => 220 * MathF.Pow(2, semitones / 12f);
}
