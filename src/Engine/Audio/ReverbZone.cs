namespace Vantor.Engine;

/// <summary>While the listener is near, everything sounds as in a hall.</summary>
public sealed class ReverbZone : Component
{
    /// <summary>Up to here the hall is heard in full.</summary>
    public float NearDistance { get; set; } = 10;

    /// <summary>The distance from which on there is no reverb.</summary>
    public float FarDistance { get; set; } = 15;

    protected override void OnEnable() => Sound.Zones.Add(this);
    protected override void OnDisable() => Sound.Zones.Remove(this);

    internal float AmountAt(Transform listener)
    {
        var distance = (listener.Position - Transform.Position).Length();
        return 1 - Math.Clamp((distance - NearDistance) / MathF.Max(FarDistance - NearDistance, 0.001f), 0, 1);
    }
}
