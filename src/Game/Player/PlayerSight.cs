using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What lies before the local player's eyes: water, a flash, pain, frost. None of it may hide an enemy for long.</summary>
public class PlayerSight : Component
{
    const int UnderPanels = -1;              // below the panels: health must be read when it is lowest
    const float Eyes = 1.55f;
    const float LeastPain = 0.02f, Clearing = 2;             // seconds in which a flash fades

    static readonly Color blood = Color.Hex(0xE02A1E), frost = Color.Hex(0x8FD3FF);

    public required PlayerScript avatar;

    public Color waterColor = new(0, 0.4f, 0.7f, 0.6f);
    public float waterDensity = 0.03f;

    /// <summary>The fog above the water, kept while the player is below it.</summary>
    (bool On, Color Color, float Density)? air;

    float blindUntil, flashAlpha;

    public bool isUnderwater => air is not null;

    /// <summary>A flash has blinded the player: he sees nothing but white.</summary>
    public bool isBlind => SinceFlash < 0;

    float SinceFlash => Time.Now - blindUntil;

    /// <summary>White for so long; then it clears.</summary>
    public void Blind(float seconds, float alpha) => (blindUntil, flashAlpha) = (Time.Now + seconds, alpha);

    protected override void OnUpdate()
    {
        var inWater = !avatar.dead && Zolt.WHS?.IsUnderWater(avatar.Transform.Position + Eyes * Vector3.UnitY) == true;
        if (inWater != isUnderwater) Dive(inWater);
    }

    void Dive(bool into)
    {
        if (into)
        {
            air = (Fog.On, Fog.Color, Fog.Density);
            (Fog.On, Fog.Color, Fog.Density) = (true, waterColor, waterDensity);
            return;
        }
        if (air is { } above) (Fog.On, Fog.Color, Fog.Density) = above;
        air = null;
    }

    protected override void OnDisable() => Dive(into: false);

    protected override void OnGui()
    {
        if (Zolt.ASS3 is not { } pictures) return;
        if (isUnderwater) Cover(pictures.underWaterTex, waterColor);
        if (flashAlpha > 0 && SinceFlash < Clearing) Cover(pictures.white, Color.White.WithAlpha(flashAlpha * Math.Min(1 - SinceFlash / Clearing, 1)));
        Gui.Depth = UnderPanels;
        if ((avatar.dead || !avatar.paused) && avatar.vitals.Pain > LeastPain) Cover(pictures.darkness, blood.WithAlpha(avatar.vitals.Pain));
        if (avatar.freezed) Cover(pictures.darkness, frost);
    }

    static void Cover(Texture? picture, Color color)
    {
        if (picture is null) return;
        Gui.Color = color;
        Gui.Picture(new Rect(0, 0, Screen.Width, Screen.Height), picture);
    }
}
