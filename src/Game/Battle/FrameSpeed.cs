using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Remembers how slow a battle was at its worst: the lowest mean of twenty seconds.</summary>
sealed class FrameSpeed
{
    const int Usual = 60;

    readonly float[] seconds = [.. Enumerable.Repeat<float>(Usual, 20)];
    float left = 1;
    int frames, place;

    public float Worst { get; private set; } = Usual;

    public void CountFrame()
    {
        frames++;
        left -= Time.RealDelta;
        if (left > 0) return;
        seconds[place] = frames / (1 - left);
        place = (place + 1) % seconds.Length;
        Worst = MathF.Min(Worst, seconds.Average());
        (frames, left) = (0, 1);
    }
}
