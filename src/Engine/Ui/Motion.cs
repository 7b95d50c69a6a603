namespace Vantor.Engine.Ui;

/// <summary>Something that moves on by itself in every frame while it is enabled, also off screen.</summary>
public abstract class Motion : Component
{
    internal abstract void Advance(float seconds);

    private protected override void Join() => Widgets.Add(this);
    private protected override void Leave() => Widgets.Remove(this);
}
