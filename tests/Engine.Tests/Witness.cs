namespace Vantor.Engine.Tests;

/// <summary>Tells the test which of its hooks ran, and does what the test wants in one of them.</summary>
sealed class Witness(string name) : Component
{
    public static readonly List<string> Told = [];

    /// <summary>By hook, such as "create"; copies do it too.</summary>
    public Acts Does = new();

    public sealed class Acts : Dictionary<string, Action<Witness>>, IAsset;

    public string Name = name;

    public static SceneObject Tree(string name, params SceneObject[] children) => new(name) { Parts = { new Witness(name), children } };

    /// <summary>A new run of the game, of which nothing is told yet.</summary>
    public static void Begin()
    {
        Runtime.Start(headless: true);
        Told.Clear();
    }

    /// <summary>Puts a tree into the world.</summary>
    public static SceneObject Put(SceneObject tree)
    {
        Scenes.Add(tree);
        return tree;
    }

    public static Witness Of(SceneObject sceneObject) => sceneObject.Get<Witness>() ?? throw new InvalidOperationException("no witness");

    /// <summary>What was told since the last question.</summary>
    public static string[] Heard()
    {
        var heard = Told.ToArray();
        Told.Clear();
        return heard;
    }

    protected override void OnCreate() => Tell("create");
    protected override void OnEnable() => Tell("enable");
    protected override void OnStart() => Tell("start");
    protected override void OnPhysicsStep() => Do("step");
    protected override void OnUpdate() => Tell("update");
    protected override void OnLateUpdate() => Do("late");
    protected override void OnDisable() => Tell("disable");
    protected override void OnDestroy() => Tell("destroy");
    void Prepare(int value) => Told.Add($"{Name} prepare {value}");

    void Tell(string hook)
    {
        Told.Add($"{Name} {hook}");
        Do(hook);
    }

    void Do(string hook) => Does.GetValueOrDefault(hook)?.Invoke(this);
}
