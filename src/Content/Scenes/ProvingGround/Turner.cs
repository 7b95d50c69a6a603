using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>Turns its object evenly.</summary>
public sealed class Turner : Component
{
    public float DegreesASecond { get; set; } = 90;

    protected override void OnUpdate() => Transform.Rotate(new Vector3(0, DegreesASecond * Time.Delta, 0));
}
