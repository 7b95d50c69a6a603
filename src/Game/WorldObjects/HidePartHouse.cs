using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Opens a house to the camera while a player is inside.</summary>
public sealed class HidePartHouse : Component
{
    const float Stays = 0.5f, AlmostGone = 0.1f, AlmostWhole = 0.9f;

    float alpha = 1, hideTime;

    /// <summary>The part as it is, and cut open.</summary>
    public required SceneObject common, divided;

    public MeshRenderer[] hiddeMeshRenderers = [];
    public float minTransparency, speed = 5;

    protected override void OnTriggerStay(Collider other)
    {
        if (other.Object.Root.Get<PlayerScript>() is not { isLocal: true }) return;
        hideTime = Stays;
        alpha += (minTransparency - alpha) * Math.Min(1, speed * Time.Delta);
    }

    protected override void OnUpdate()
    {
        hideTime -= Time.Delta;
        if (hideTime < 0 && alpha < 1) alpha = MathF.Min(1, alpha + speed * Time.Delta);
        common.ActiveSelf = alpha >= AlmostGone;
        divided.ActiveSelf = alpha < AlmostWhole;
        foreach (var part in hiddeMeshRenderers) part.Tint = part.Tint.WithAlpha(alpha);
    }
}
