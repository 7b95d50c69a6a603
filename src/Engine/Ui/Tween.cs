namespace Vantor.Engine.Ui;

/// <summary>Changes something of its object over time, from one value to another. Switches itself off at the end.</summary>
public abstract class Tween : Motion
{
    float waited;

    public float Duration { get; set; } = 0.2f;
    public float Delay { get; set; }
    public Ease Ease { get; set; } = Ease.InOut;

    /// <summary>Begins anew at the end.</summary>
    public bool Repeats { get; set; }

    /// <summary>Goes back and forth.</summary>
    public bool PingPong { get; set; }

    /// <summary>From the end to the start.</summary>
    public bool Backward { get; set; }

    public Handlers Finished { get; private set; } = [];

    /// <summary>0 at the start, 1 at the end.</summary>
    public float Progress { get; private set; }

    /// <summary>Writes the value for a part of the way.</summary>
    private protected abstract void Write(float part);

    /// <summary>Begins again.</summary>
    public void Restart()
    {
        Progress = Backward ? 1 : 0;
        waited = 0;
        Enabled = true;
    }

    internal override void Advance(float seconds)
    {
        if (waited < Delay)
        {
            waited += seconds;
            if (waited < Delay) return;
            seconds = waited - Delay;
        }
        var step = Duration > 0 ? seconds / Duration : 1;
        Progress += Backward ? -step : step;
        var ended = Backward ? Progress <= 0 : Progress >= 1;
        if (ended && PingPong)
        {
            Backward = !Backward;
            Progress = Math.Clamp(Progress, 0, 1);
        }
        else if (ended && Repeats) Progress = Backward ? 1 : 0;
        else if (ended) Progress = Backward ? 0 : 1;
        Write(Ease.At(Progress));
        if (!ended || PingPong || Repeats) return;
        Enabled = false;
        Finished.Run();
    }

    private protected void Begin(float duration, Ease ease)
    {
        (Duration, Delay, Ease, Repeats, PingPong, Backward) = (duration, 0, ease, false, false, false);
        Restart();
        if (duration > 0) return;
        (Progress, Enabled) = (1, false);
        Write(1);
    }
}
