namespace Vantor.Engine.Tests;

/// <summary>Objects that switch, move, create and destroy each other in every hook; whatever happens, the order of hooks holds.</summary>
public class RandomLifeTests
{
    static Random random = new(0);
    static readonly List<string> faults = [];
    static int living;                   // created and not destroyed

    sealed class Restless : Component
    {
        [Fresh] string past = "";

        protected override void OnCreate() => Note('C', allowedAfter: "");
        protected override void OnEnable() => Note('E', allowedAfter: "CDS");
        protected override void OnStart() => Note('S', allowedAfter: "E", never: "S");
        protected override void OnUpdate() => Expect(past.Contains('S') && past[^1] != 'D' && past[^1] != 'X', "update");
        protected override void OnLateUpdate() => Expect(past.Contains('S') && past[^1] != 'D' && past[^1] != 'X', "late");
        protected override void OnDisable() => Note('D', allowedAfter: "ES");
        protected override void OnDestroy() => Note('X', allowedAfter: "CD");

        void Note(char hook, string allowedAfter, string never = "")
        {
            var fits = past.Length == 0 ? allowedAfter.Length == 0 : allowedAfter.Contains(past[^1]);
            Expect(fits && (never.Length == 0 || !past.Contains(never)), hook.ToString());
            past += hook;
            living += hook switch { 'C' => 1, 'X' => -1, _ => 0 };
            if (random.Next(4) == 0) DoSomething();
        }

        void Expect(bool condition, string hook)
        {
            if (!condition) faults.Add($"{hook} after {past}");
            if (hook.Length > 1 && random.Next(10) == 0) DoSomething();
        }

        public void Check()
        {
            if (Running != (Enabled && Object.InWorld && Object.Active)) faults.Add($"running is {Running} after {past}");
        }
    }

    static SceneObject Tree(int depth) => new("t")
    {
        ActiveSelf = random.Next(5) > 0,
        Parts = { new Restless { Enabled = random.Next(5) > 0 }, new Restless(), Enumerable.Range(0, depth).Select(_ => Tree(depth - 1)) },
    };

    static void DoSomething()
    {
        var all = Scenes.All<Restless>(inactiveToo: true);
        if (all.Count == 0) return;
        var (one, other) = (all[random.Next(all.Count)], all[random.Next(all.Count)]);
        switch (random.Next(10))
        {
            case 0 or 1: one.Object.ActiveSelf = !one.Object.ActiveSelf; break;
            case 2 or 3: one.Enabled = !one.Enabled; break;
            case 4: one.Object.DestroyNow(); break;
            case 5: one.Object.Destroy(); break;
            case 6 when random.Next(2) == 0: one.Destroy(); break;
            case 6: one.DestroyNow(); break;
            case 7 when all.Count < 100: other.Object.Add(Tree(1)); break;
            case 8 when all.Count < 100: Template.Copy(one.Object, other.Object); break;
            case 9:
                for (var above = other.Object; above is not null; above = above.Parent)
                    if (above == one.Object) return;
                one.Transform.SetParent(random.Next(2) == 0 ? null : other.Object);
                break;
        }
    }

    [Fact]
    public void Hooks_keep_their_order_whatever_they_do_to_each_other()
    {
        faults.Clear();
        living = 0;
        for (var seed = 0; seed < 200 && faults.Count == 0; seed++)
        {
            random = new Random(seed);
            Runtime.Start(headless: true);
            for (var i = 0; i < 5; i++) Scenes.Add(Tree(2));
            for (var frame = 0; frame < 20; frame++)
            {
                Runtime.Frame(0.02f);
                DoSomething();
                foreach (var component in Scenes.All<Restless>(inactiveToo: true)) component.Check();
            }
            Runtime.Stop();
            if (living != 0) faults.Add($"{living} heard no OnDestroy");
            if (faults.Count > 0) faults.Add($"seed {seed}");
        }
        Assert.Empty(faults);
    }
}
