namespace Vantor.Engine;

/// <summary>The bones that an animator has moved so far, with the pose that each had of its own.</summary>
sealed class Skeleton(SceneObject root)
{
    readonly List<Transform> bones = [];
    readonly List<BonePose> rest = [];
    readonly Dictionary<string, int> numbers = [];
    readonly Dictionary<Clip, int[]> numbersOf = [];

    public int Count => bones.Count;
    public Transform this[int bone] => bones[bone];
    public BonePose Rest(int bone) => rest[bone];

    /// <summary>The bones of a clip's tracks; -1 for one that this figure hasn't got.</summary>
    public int[] BonesOf(Clip clip)
    {
        if (numbersOf.TryGetValue(clip, out var known)) return known;
        return numbersOf[clip] = [.. clip.Motions.Select(motion => NumberOf(motion.Bone))];
    }

    int NumberOf(string name)
    {
        if (numbers.TryGetValue(name, out var known)) return known;
        if ((name == "" ? root : root.Find(name)) is not { } bone) return numbers[name] = -1;
        bones.Add(bone.Transform);
        rest.Add(BonePose.Of(bone.Transform));
        return numbers[name] = bones.Count - 1;
    }
}
