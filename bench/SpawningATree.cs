using BenchmarkDotNet.Attributes;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>Copies a tree of 30 objects with 58 components, as a figure has them: references to each other, lists, callbacks.</summary>
[MemoryDiagnoser]
public class SpawningATree
{
    sealed class Bone : Component
    {
        public Bone? Next;
        public string Label = "bone";
        public float Length = 1;
    }

    sealed class Part : Component
    {
        public Bone? Bone;
        public SceneObject? Place;
        readonly List<int> numbers = [1, 2, 3];
        public int Count => numbers.Count;
    }

    sealed class Figure : Component
    {
        public readonly List<Bone> Bones = [];
        public Dictionary<string, Bone> ByName = [];
        public Callback[] Clicks = [];
        protected override void OnCreate() { }
        protected override void OnUpdate() { }
    }

    readonly Template template = new(Build());

    static SceneObject Build()
    {
        var figure = new Figure();
        var root = new SceneObject("figure") { Parts = { figure, new Part() } };
        Bone? last = null;
        for (var i = 1; i < 30; i++)
        {
            var bone = new Bone { Next = last };
            var place = new SceneObject("bone" + i) { Parts = { bone } };
            if (i < 28) place.Add(new Part { Bone = bone, Place = place });
            (i % 5 == 0 ? root : root.Children.LastOrDefault() ?? root).Add(place);
            if (i % 5 != 0) continue;
            figure.Bones.Add(bone);
            figure.ByName[place.Name] = bone;
            last = bone;
        }
        figure.Clicks = [new Callback(figure.Bones[0], "Hear"), new Callback(figure, "Hear", 1)];
        return root;
    }

    [GlobalSetup]
    public void Start() => Runtime.Start(headless: true);

    [Benchmark]
    public void SpawnAndDestroyInAFrame()
    {
        template.Spawn().Destroy();
        Runtime.Frame(0.016f);
    }

    [Benchmark]
    public object Copy() => Copier.Copy(template.Prototype);
}
