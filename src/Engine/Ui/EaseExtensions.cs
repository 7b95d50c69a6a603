namespace Vantor.Engine.Ui;

static class EaseExtensions
{
    extension(Ease ease)
    {
        /// <summary>How much of the way is done after a part of the time.</summary>
        public float At(float part) => ease switch
        {
            Ease.In => part * part,
            Ease.Out => 1 - (1 - part) * (1 - part),
            Ease.InOut => part * part * (3 - 2 * part),
            Ease.Bounce => Bounce(part),
            Ease.Overshoot => 1 + 2.7f * MathF.Pow(part - 1, 3) + 1.7f * (part - 1) * (part - 1),
            _ => part,
        };
    }

    /// <summary>Falls to the ground and springs up three times, each time lower.</summary>
    static float Bounce(float part)
    {
        const float falls = 2.75f;               // the whole way, counted in first falls
        var at = part * falls;
        var (middle, height) = at switch
        {
            < 1 => (0f, 0f),
            < 2 => (1.5f, 0.75f),
            < 2.5f => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        return (at - middle) * (at - middle) + height;
    }
}
