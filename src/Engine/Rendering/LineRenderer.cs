using System.Numerics;

namespace Vantor.Engine;

/// <summary>A band through points of the world that always faces the camera.</summary>
public sealed class LineRenderer : Component
{
    public Vector3[] Points { get; set; } = [];
    public float StartWidth { get; set; } = 0.05f;
    public float EndWidth { get; set; } = 0.05f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;
    public Material? Material { get; set; }
}
