namespace Vantor.Engine.Ui;

static partial class Widgets
{
    const float LongestStep = 0.1f;            // after a long frame nothing jumps

    static readonly List<Motion> motions = [];
    static readonly List<Button> fading = [];

    public static void Add(Motion motion) => motions.Add(motion);
    public static void Remove(Motion motion) => motions.Remove(motion);

    /// <summary>A button on its way to another look.</summary>
    public static void Fade(Button button)
    {
        if (!fading.Contains(button)) fading.Add(button);
    }

    /// <summary>Tweens and springs write their values. Screens move on while the game's clock stands still.</summary>
    public static void Advance()
    {
        var seconds = Math.Min(Time.RealDelta, LongestStep);
        for (var i = motions.Count - 1; i >= 0; i--)
        {
            if (i >= motions.Count) continue;  // a finished one has removed others
            try { motions[i].Advance(seconds); }
            catch (Exception e) { Log.Exception(e); }
        }
        for (var i = fading.Count - 1; i >= 0; i--)
            if (fading[i].Fade(seconds)) fading.RemoveAt(i);
    }

    static void ResetMotions()
    {
        motions.Clear();
        fading.Clear();
    }
}
