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
        const float first = 1 / 2.75f;
        const float fall = 1 / (first * first);
        if (part < first) return fall * part * part;
        var (middle, ground) = part < 2 * first ? (1.5f * first, 0.75f) : part < 2.5f * first ? (2.25f * first, 0.9375f) : (2.625f * first, 0.984375f);
        return fall * (part - middle) * (part - middle) + ground;
    }
}
