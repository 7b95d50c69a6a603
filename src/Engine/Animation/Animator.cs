namespace Vantor.Engine;

/// <summary>
/// Plays the states of an <see cref="AnimatorGraph"/> on a tree of bones, driven by parameters. Unknown names are ignored.
/// </summary>
public sealed class Animator : Component, IAnimated
{
    readonly Dictionary<string, float> parameters = [];
    AnimatorGraph? graph;
    Skeleton? skeleton;
    [Fresh] AnimatorLayer[]? layers;

    /// <summary>A new graph begins with its first states; the parameters stay.</summary>
    public AnimatorGraph? Graph
    {
        get => graph;
        set
        {
            if (graph == value) return;
            graph = value;
            layers = null;
        }
    }

    public float Speed { get; set; } = 1;

    /// <summary>A speed that was measured in no time at all is none: it would throw the bones out of the world.</summary>
    public void Set(string parameter, float value) => parameters[parameter] = float.IsFinite(value) ? value : 0;

    public void Set(string parameter, int value) => parameters[parameter] = value;
    public void Set(string parameter, bool value) => parameters[parameter] = value ? 1 : 0;

    /// <summary>Stays set until a way that waits for it is taken.</summary>
    public void Trigger(string parameter) => parameters[parameter] = 1;

    public void ResetTrigger(string parameter) => parameters[parameter] = 0;
    public float Float(string parameter) => parameters.GetValueOrDefault(parameter);

    public void Play(string state, int layer = 0) => LayerAt(layer)?.Play(state);

    public void SetLayerWeight(int layer, float weight)
    {
        if (LayerAt(layer) is { } found) found.Weight = weight;
    }

    public string StateName(int layer = 0) => LayerAt(layer)?.StateName ?? "";

    /// <summary>How often the present state has run through; 1.5 is half way through the second time.</summary>
    public float StateTime(int layer = 0) => LayerAt(layer)?.Time ?? 0;

    public SceneObject? Bone(string name) => Object.Find(name);

    AnimatorLayer? LayerAt(int number)
    {
        if (graph is null) return null;
        layers ??= [.. graph.Layers.Select(layer => new AnimatorLayer(this, layer))];
        return number >= 0 && number < layers.Length ? layers[number] : null;
    }

    private protected override void Join() => Animations.Add(this);
    private protected override void Leave() => Animations.Remove(this);

    void IAnimated.Advance()
    {
        // A figure born in this frame stands in its first pose, but its time begins with its start.
        if (started) AdvanceLayers(Time.Delta * Speed);
        if (LayerAt(0) is null || layers is not { } present) return;
        skeleton ??= new Skeleton(Object);
        foreach (var layer in present) layer.Pose(skeleton);
        for (var bone = 0; bone < skeleton.Count; bone++)
        {
            var pose = skeleton.Rest(bone);
            foreach (var layer in present) layer.Cover(ref pose, bone);
            skeleton[bone].SetLocalPose(pose.Position, pose.Rotation, pose.Scale);
        }
    }

    void AdvanceLayers(float seconds)
    {
        if (LayerAt(0) is null || layers is not { } present) return;
        foreach (var layer in present)
        {
            layer.Advance(seconds);
            if (!Running || layers != present) return;   // a marked method ended it or gave it another graph
        }
    }
}
