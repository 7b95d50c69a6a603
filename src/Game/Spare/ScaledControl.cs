using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Grows a control under the pointer and while it is pressed.</summary>
public abstract class ScaledControl : Component
{
    Vector3 mScale = Vector3.One;
    bool mStarted;

    /// <summary>What grows; the control itself unless something else is named.</summary>
    public SceneObject? tweenTarget;

    public Vector3 hover = new(1.1f), pressed = new(1.05f);
    public float duration = 0.2f;

    protected bool IsUnderPointer => Touch.Under is { } under && under.IsPartOf(Object);

    protected override void OnStart() => Begin();

    protected override void OnEnable()
    {
        if (mStarted) OnHover(IsUnderPointer);
    }

    protected override void OnDisable()
    {
        if (!mStarted || !tweenTarget.IsAlive) return;
        tweenTarget.Get<TweenScale>()?.Enabled = false;
        tweenTarget.Transform.LocalScale = mScale;
    }

    void Begin()
    {
        if (mStarted) return;
        mStarted = true;
        tweenTarget ??= Object;
        mScale = tweenTarget.Transform.LocalScale;
    }

    protected void Grow(Vector3 factor)
    {
        Begin();
        if (tweenTarget.IsAlive) TweenScale.Begin(tweenTarget, duration, mScale * factor);
    }

    protected abstract void OnHover(bool isOver);

    /// <summary>Takes its lasting size when something else is chosen.</summary>
    void OnSelect(bool isSelected)
    {
        if (Enabled && !isSelected) OnHover(false);
    }

    void OnPress(bool isPressed)
    {
        if (Enabled) Grow(isPressed ? pressed : IsUnderPointer ? hover : Vector3.One);
    }
}
