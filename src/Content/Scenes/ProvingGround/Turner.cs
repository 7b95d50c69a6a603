using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>Turns its object evenly.</summary>
public sealed class Turner : Component
{
    public required float DegreesASecond { get; init; }

    protected override void OnUpdate() => Transform.Rotate(new Vector3(0, DegreesASecond * Time.Delta, 0));
}
