using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Opens a house to the camera while its player is inside. To everybody outside it stays closed, or one would see where others hide; who
/// only watches the battle sees into every house in which somebody is.
/// </summary>
public sealed class HidePartHouse : Component
{
    const float Stays = 0.5f, AlmostGone = 0.1f, AlmostWhole = 0.9f;

    float alpha = 1, hideTime;

    /// <summary>The part as it is, and what is shown instead while it is open, if anything.</summary>
    public required SceneObject common;
    public SceneObject? divided;

    public MeshRenderer[] hiddeMeshRenderers = [];
    public float minTransparency, speed = 5;

    protected override void OnTriggerStay(Collider other)
    {
        if (other.Object.Root.Get<PlayerScript>() is not { } guest || !guest.isLocal && Zolt.BCS is not { isSpectator: true }) return;
        hideTime = Stays;
        alpha += (minTransparency - alpha) * Math.Min(1, speed * Time.Delta);
    }

    protected override void OnUpdate()
    {
        hideTime -= Time.Delta;
        if (hideTime < 0 && alpha < 1) alpha = MathF.Min(1, alpha + speed * Time.Delta);
        common.ActiveSelf = alpha >= AlmostGone;
        divided?.ActiveSelf = alpha < AlmostWhole;
        foreach (var part in hiddeMeshRenderers) part.Tint = part.Tint.WithAlpha(alpha);
    }
}
