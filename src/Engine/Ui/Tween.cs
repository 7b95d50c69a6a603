namespace Vantor.Engine.Ui;

/// <summary>Changes something of its object over time, from where it is to where it should be. Switches itself off at the end.</summary>
public abstract class Tween : Component
{
    public float Duration { get; set; } = 0.2f;
    public float Delay { get; set; }
    public Ease Ease { get; set; } = Ease.InOut;

    /// <summary>Goes on from the beginning, or back and forth.</summary>
    public bool Repeats { get; set; }
    public bool PingPong { get; set; }

    public Handlers Finished { get; private set; } = [];

    /// <summary>0 at the start, 1 at the end.</summary>
    public float Progress { get; private set; }

    /// <summary>The object's tween of this kind, added if it has none, made ready to run again.</summary>
    private protected static T Renew<T>(SceneObject target, float duration, Ease ease) where T : Tween, new() => throw new NotImplementedException();
}
