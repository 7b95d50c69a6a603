namespace Vantor.Engine;

/// <summary>Far things fade into its colour: the share left over is exp(-(density x distance) squared).</summary>
public static class Fog
{
    public static bool On { get; set; }
    public static Color Color { get; set; } = Color.Hex(0xB3D6F5);
    public static float Density { get; set; } = 0.01f;
}
