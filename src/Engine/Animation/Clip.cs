using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Poses of named bones over time. A track's bone is found below the animated object by its name; no name means the object
/// itself. Between its keys a bone eases in and out, so that few keys make a natural move; a looping clip runs evenly over its seam.
/// </summary>
public sealed class Clip(string name, float length) : IAsset
{
    BoneMotion[]? motions;

    public string Name { get; } = name;
    public float Length { get; } = Math.Max(length, 1e-3f);
    public bool Loop { get; init; }
    public IReadOnlyList<Track> Tracks { get; init; } = [];

    /// <summary>Methods that are called by name on the animated object when the clip passes their time.</summary>
    public IReadOnlyList<Mark> Marks { get; init; } = [];

    public sealed record Track(string Bone, IReadOnlyList<Key> Keys);

    /// <summary>What a key leaves out keeps the bone's own value. Angles are degrees: pitch, yaw, roll.</summary>
    public sealed record Key(float Time, Vector3? Angles = null, Vector3? Position = null, Vector3? Scale = null);

    public sealed record Mark(float Time, string Method, object? Argument = null);

    internal BoneMotion[] Motions => motions ??= [.. Tracks.Select(track => new BoneMotion(
        track.Bone,
        Curve.Through(track.Keys.Select(key => (key.Time, key.Angles)), Length, Loop),
        Curve.Through(track.Keys.Select(key => (key.Time, key.Position)), Length, Loop),
        Curve.Through(track.Keys.Select(key => (key.Time, key.Scale)), Length, Loop)))];
}
