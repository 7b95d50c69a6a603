using System.Numerics;

namespace Vantor.Engine;

/// <summary>A tree that never wakes; its components can be read and written, and copies made later carry what was written.</summary>
public sealed class Template(SceneObject prototype) : IAsset
{
    public SceneObject Prototype { get; } = prototype;
    public string Name => Prototype.Name;

    /// <summary>
    /// Puts a copy into the world: OnCreate and OnEnable run before this returns, OnStart before the copy's first frame.
    /// Position and rotation are those in the parent's space.
    /// </summary>
    public SceneObject Spawn(Vector3 position = default, Quaternion? rotation = null, SceneObject? parent = null)
    {
        var copy = Copier.Copy(Prototype);
        if (rotation is { } turned) copy.Transform.LocalRotation = turned;
        copy.Transform.LocalPosition = position;
        return Place(copy, parent);
    }

    /// <summary>A copy that sleeps until it is put into the world, so that it can be changed before any of its hooks run.</summary>
    public SceneObject Asleep() => Copier.Copy(Prototype);

    public static SceneObject Copy(SceneObject live, SceneObject? parent = null) => Place(Copier.Copy(live), parent);

    /// <summary>Makes a used object new: every create hook of the tree runs now, every start hook in the next frame.</summary>
    public static void Renew(SceneObject used)
    {
        foreach (var component in used.AllBelow<Component>(inactiveToo: true)) component.Renew();
    }

    static SceneObject Place(SceneObject copy, SceneObject? parent)
    {
        if (parent.IsAlive) parent.Add(copy);
        else World.Enter(copy);
        return copy;
    }
}
