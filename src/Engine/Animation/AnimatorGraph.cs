using System.Numerics;

namespace Vantor.Engine;

/// <summary>The states of an animator and the ways between them, shared by all that move alike.</summary>
public sealed class AnimatorGraph : IAsset
{
    /// <summary>The ways of the state with this name can be taken from every other one.</summary>
    public const string Any = "any";

    public required IReadOnlyList<Layer> Layers { get; init; }

    /// <summary>A layer moves only the named bones and what hangs on them; none means all.</summary>
    public sealed record Layer(string Name, IReadOnlyList<State> States, IReadOnlyList<string>? Bones = null, float Weight = 1);

    /// <summary>
    /// The first state of a layer is where it begins. A speed parameter scales the clip's speed. A mix plays several clips in step
    /// in place of the one; a state with neither leaves the bones to the layers below.
    /// </summary>
    public sealed record State(string Name, Clip? Clip, IReadOnlyList<Way> Ways, string? SpeedParameter = null, Mix? Mix = null);

    /// <summary>
    /// Clips at places of a plane, such as walking forward at (0, 1): the nearer the two parameters are, the more a clip counts.
    /// </summary>
    public sealed record Mix(string X, string Y, IReadOnlyList<(Vector2 At, Clip Clip)> Clips);

    /// <summary>
    /// Taken when all its conditions hold; from any state if it stands in the state "any". At the end: only when the clip has run
    /// through.
    /// </summary>
    public sealed record Way(string To, float Blend = 0.15f, bool AtEnd = false, params Condition[] When);

    public enum Test { True, False, Above, Below, Equal, Triggered }

    public sealed record Condition(string Parameter, Test Test, float Value = 0);
}
