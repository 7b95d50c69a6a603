namespace Vantor.Engine.Ui;

/// <summary>A tween between two values of one kind.</summary>
public abstract class ValueTween<T> : Tween
{
    public required T From { get; set; }
    public required T To { get; set; }

    /// <summary>What it changes, as it is now.</summary>
    public abstract T Value { get; set; }

    private protected abstract T Between(T from, T to, float part);

    private protected sealed override void Write(float part) => Value = Between(From, To, part);

    /// <summary>
    /// The object's tween of this kind, or a new one, on its way from the present value. Without a duration it is there at once.
    /// </summary>
    private protected static TTween Begin<TTween>(SceneObject target, TTween fresh, float duration, Ease ease) where TTween : ValueTween<T>
    {
        var to = fresh.To;
        fresh.Enabled = false;
        var tween = target.Get<TTween>() ?? target.Add(fresh);
        (tween.From, tween.To) = (tween.Value, to);
        tween.Begin(duration, ease);
        return tween;
    }
}
