using System.Numerics;

namespace Vantor.Engine;

/// <summary>Something drawn from flat quads that are made anew for each picture: beams, trails, particles, marks, text.</summary>
public abstract class QuadRenderer : Component
{
    /// <summary>None draws plain colours.</summary>
    public Material? Material { get; set; }

    internal virtual Material Look => Material ?? WorldQuads.Plain;

    /// <summary>The box around everything it will write; an empty one draws nothing.</summary>
    internal abstract Bounds WorldBounds { get; }

    internal abstract void Write(WorldQuads quads, in View view);

    /// <summary>The widest reach of a flat thing around a point, whichever way it is turned.</summary>
    private protected static Bounds Around(Vector3 point, float reach) => new(point - new Vector3(reach), point + new Vector3(reach));

    private protected override void Join() => Renderer.Add(this);
    private protected override void Leave() => Renderer.Remove(this);
}
