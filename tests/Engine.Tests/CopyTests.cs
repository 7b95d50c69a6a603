/*
 * Checks what Template does with the fields of components when it copies a tree of objects.
 * CopyWith builds a parent with a Holder and a child with a Base, lets the test store something in
 * the Holder, then spawns a copy and returns the pieces to compare. References into the tree must
 * point to the copied counterparts, while assets and objects outside the tree stay shared. Plain
 * collections are duplicated, and delegates and fields marked Fresh lose their content. Leaves
 * flattens any stored value so that one theory can check many kinds of container.
 */
using System.Collections;
using Vantor.Rooms;

namespace Vantor.Engine.Tests;

public class CopyTests
{
    public CopyTests() => Runtime.Start(headless: true);

    public class Base : Component
    {
        /// <summary>
        /// Private in the base class, so reflection on Holder alone does not list it. A copier has
        /// to visit the base types as well.
        /// </summary>
        Base? inherited;
        public Base? Inherited { get => inherited; set => inherited = value; }
    }

    sealed class Holder : Base
    {
        /// <summary>
        /// Set by the constructor and never assigned again, so the copy can point to its own child
        /// only if the copier writes readonly fields too.
        /// </summary>
        readonly Base? hidden;
        public Holder(Base? hidden = null) => this.hidden = hidden;
        public Base? Hidden => hidden;
        public object? Any;
        public int[] Numbers = [];
        public Dictionary<string, int> Names = [];
        public HashSet<int> Marks = [];
        public Pair Struct;
        public Pair? Maybe;
        /// <summary>
        /// Behind the event lies a delegate field. HasListeners exposes it, since an event can be
        /// tested for null just inside its own class.
        /// </summary>
        public event Action? Heard;
        public bool HasListeners => Heard is not null;
        /// <summary>
        /// The Fresh fields start with content on purpose, so that a test can tell an emptied field
        /// from one carried over. They cover readonly collections, which must still exist in the
        /// copy, and writable ones, which become null.
        /// </summary>
        [Fresh] public readonly List<int> Scratch = [1];
        [Fresh] public readonly Dictionary<string, int> Table = new(StringComparer.OrdinalIgnoreCase) { ["a"] = 1 };
        [Fresh] public readonly int[] Buffer = [1, 2];
        [Fresh] public List<int>? Later = [1];
        [Fresh] public object? Body = new();
        /// <summary>
        /// Has no Fresh mark: a delegate is dropped because of its type.
        /// </summary>
        public Func<int>? Rule = () => 1;
    }

    record struct Pair(Base? Target, int Number);
    sealed record Note(Base Target, string Text);
    sealed record Table(string Name) : IAsset;

    /// <summary>
    /// Refers to itself, so a copier that does not remember what it has already copied would never
    /// finish.
    /// </summary>
    sealed class Cycle
    {
        public Cycle? Self;
        public Base? Target;
    }

    /// <summary>A child that a component of its parent refers to in the given way; gives the copied pair.</summary>
    static (Base Child, Holder Copy, Base CopiedChild) CopyWith(Action<Holder, Base> refer)
    {
        var child = new Base();
        // The child goes in through the constructor too, which fills the readonly field in every
        // test that uses CopyWith.
        var holder = new Holder(child);
        var tree = new SceneObject("holder") { Parts = { holder, new SceneObject("child") { Parts = { child } } } };
        // Runs once the tree is complete and before the template is made, so the child already has
        // its object and transform.
        refer(holder, child);
        var copy = new Template(tree).Spawn();
        return (child, copy.Get<Holder>()!, copy.Children[0].Get<Base>()!);
    }

    /// <summary>
    /// The order of cases matters: strings and dictionaries are also IEnumerable and would be taken
    /// apart the wrong way if that case came first. A cycle whose Self no longer points to itself
    /// yields null, which the theory filters out and then reports as an empty result.
    /// </summary>
    static object?[] Leaves(object? value) => value switch
    {
        Component or SceneObject or Transform or string or int => [value],
        Callback callback => [callback.Target, .. Leaves(callback.Argument)],
        Pair pair => [pair.Target],
        Note note => [note.Target],
        Cycle cycle => [cycle.Self == cycle ? cycle.Target : null],
        IDictionary dictionary => [.. Leaves(dictionary.Keys), .. Leaves(dictionary.Values)],
        IEnumerable several => [.. several.Cast<object?>().SelectMany(Leaves)],
        _ => [value],
    };

    /// <summary>
    /// Each entry pairs a label, shown when the assertion fails, with a function that wraps the
    /// child in one kind of holder.
    /// </summary>
    public static TheoryData<string, Func<Base, object>> Places => new()
    {
        { "a component", child => child },
        { "an object", child => child.Object },
        { "a transform", child => child.Transform },
        { "a list", child => new List<Base> { child } },
        { "an array", child => new[] { child } },
        { "an array of two dimensions", child => new[,] { { child, child }, { child, child } } },
        { "an array of structs", child => new[] { new Pair(child, 1) } },
        { "a list of lists", child => new List<List<Base>> { new() { child } } },
        { "a dictionary's values", child => new Dictionary<string, Base> { ["a"] = child } },
        { "a dictionary's keys", child => new Dictionary<Base, int> { [child] = 1 } },
        { "a set", child => new HashSet<Base> { child } },
        { "a queue", child => new Queue<Base>([child]) },
        { "a record", child => new Note(child, "x") },
        { "an object that holds itself", child => { var cycle = new Cycle { Target = child }; return cycle.Self = cycle; } },
        { "a callback", child => new Callback(child, "Hear", child) },
        { "a list of callbacks", child => new List<Callback> { new(child, "Hear") } },
    };

    [Theory]
    [MemberData(nameof(Places))]
    public void A_reference_into_the_tree_follows_the_copy_wherever_it_stands(string place, Func<Base, object> hold)
    {
        var (child, copy, copiedChild) = CopyWith((holder, child) => holder.Any = hold(child));
        // Numbers, strings and nulls come from dictionary values or from callbacks without an
        // argument and say nothing about references.
        var leaves = Leaves(copy.Any).Where(leaf => leaf is not (null or int or string)).ToArray();
        // Without this, a copy that lost its content would pass, as the loop below would have
        // nothing to check.
        Assert.NotEmpty(leaves);
        foreach (var leaf in leaves)
        {
            // An object or a transform is traced back to the Base it carries, so all leaves can be
            // compared with the one copied child.
            var target = leaf switch
            {
                SceneObject sceneObject => sceneObject.Get<Base>(),
                Transform transform => transform.Object.Get<Base>(),
                _ => leaf,
            };
            // Compares identity, because an equal but separate component would be wrong here.
            Assert.True(ReferenceEquals(copiedChild, target), place);
        }
        Assert.NotSame(child, copiedChild);
    }

    [Fact]
    public void Private_readonly_inherited_and_struct_fields_follow_too()
    {
        var (_, copy, copiedChild) = CopyWith((holder, child) =>
        {
            holder.Inherited = child;
            // The numbers 5 and 6 show that the rest of a struct survives when its reference is
            // replaced, also inside a nullable.
            holder.Struct = new Pair(child, 5);
            holder.Maybe = new Pair(child, 6);
        });
        Assert.Same(copiedChild, copy.Hidden);
        Assert.Same(copiedChild, copy.Inherited);
        Assert.Equal(new Pair(copiedChild, 5), copy.Struct);
        Assert.Equal(new Pair(copiedChild, 6), copy.Maybe);
    }

    [Fact]
    public void Keys_are_found_again_in_a_copied_table()
    {
        var (_, copy, copiedChild) = CopyWith((holder, child) => holder.Any = new Dictionary<Base, int> { [child] = 7 });
        // The key is now another object. Its entry must be filed under the new key's hash, since
        // buckets taken over from the original could miss it.
        Assert.Equal(7, ((Dictionary<Base, int>)copy.Any!)[copiedChild]);
    }

    /// <summary>What copy and original write from then on, each keeps to himself.</summary>
    [Fact]
    public void Collections_of_plain_values_part_from_their_original()
    {
        var (numbers, names, marks) = (new[] { 1, 2 }, new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 }, new HashSet<int> { 1, 2 });
        var (_, copy, _) = CopyWith((holder, _) => (holder.Numbers, holder.Names, holder.Marks) = (numbers, names, marks));
        copy.Numbers[0] = 7;
        Assert.Equal([1, 2], numbers);
        // A hundred additions on both sides force the tables to grow, which would bring out any
        // storage that they still share.
        for (var i = 0; i < 100; i++)
        {
            names[$"old {i}"] = i;
            copy.Names[$"new {i}"] = i;
            marks.Add(-i);
            copy.Marks.Add(i);
        }
        // Two entries from the start and 100 new ones make 102. Looking up every key also proves
        // that the table still finds what it lists.
        Assert.Equal(102, names.Count(pair => names[pair.Key] == pair.Value));
        Assert.Equal(102, copy.Names.Count(pair => copy.Names[pair.Key] == pair.Value));
        // The original received 0 to -99 and the copy 0 to 99, so 50 belongs to the copy alone.
        Assert.DoesNotContain(50, marks);
        Assert.Contains(50, copy.Marks);
    }

    /// <summary>Else others' shots would use up what one avatar may do.</summary>
    [Fact]
    public void What_one_copy_has_used_up_is_left_to_the_others()
    {
        // The tuple is boxed in Any, so both counters must be copied through a struct held as an
        // object.
        var template = new Template(new SceneObject("x") { Parts = { new Holder { Any = (new Allowance(), new Allowances<string>()) } } });
        for (var copies = 0; copies < 2; copies++)
        {
            var (own, each) = ((Allowance, Allowances<string>))template.Spawn().Get<Holder>()!.Any!;
            // At the same moment the first request is granted and the second refused. If the
            // counter were shared, the second copy would begin with a refusal.
            Assert.Equal([true, false], Enumerable.Range(0, 2).Select(_ => own.Allows(now: 0, every: 1)));
            Assert.Equal([true, false], Enumerable.Range(0, 2).Select(_ => each.Allows("somebody", now: 0, every: 1)));
        }
    }

    [Fact]
    public void Plain_things_are_copied_once_and_assets_and_outsiders_are_shared()
    {
        var outsider = new Base();
        Scenes.Add(new SceneObject("outsider") { Parts = { outsider } });
        var asset = new Table("t");
        var list = new List<object> { asset, outsider };
        // The same list stands in the array twice. The copy must hold one new list twice, not two
        // lists.
        var (_, copy, _) = CopyWith((holder, _) => holder.Any = new object[] { list, list });
        var lists = (object[])copy.Any!;
        Assert.NotSame(list, lists[0]);
        Assert.Same(lists[0], lists[1]);
        Assert.Equal([asset, outsider], (List<object>)lists[0]);
        // Table is a record and compares by value, so the equality above would accept a duplicated
        // asset. Only identity shows that it is shared.
        Assert.Same(asset, ((List<object>)lists[0])[0]);
    }

    [Fact]
    public void Handlers_and_fresh_fields_start_empty()
    {
        var (_, copy, _) = CopyWith((holder, _) =>
        {
            holder.Heard += () => { };
            holder.Scratch.Add(2);
            holder.Any = new List<Action> { () => { } };
        });
        Assert.False(copy.HasListeners);
        Assert.Null(copy.Rule);
        // The list itself is copied, but the delegate in it is left out and leaves no null behind.
        Assert.Empty((List<Action>)copy.Any!);
        Assert.Empty(copy.Scratch);
        // A fresh array keeps its length of two and has its elements zeroed.
        Assert.Equal([0, 0], copy.Buffer);
        Assert.Null(copy.Later);
        Assert.Null(copy.Body);
        // Finding "B" as "b" shows that the emptied dictionary kept its comparer that ignores
        // case.
        copy.Table["B"] = 2;
        Assert.Equal(2, copy.Table["b"]);
        Assert.False(copy.Table.ContainsKey("a"));
    }

    [Fact]
    public void What_was_written_into_a_template_or_a_living_object_is_in_later_copies()
    {
        var holder = new Holder();
        var template = new Template(new SceneObject("x") { Layer = 8, Tag = "t", Parts = { holder } });
        // Written after the template was made and still found in its copies: the template keeps
        // the given tree and does not take a snapshot.
        holder.Any = "written";
        var first = template.Spawn();
        first.Get<Holder>()!.Any = "changed";
        first.Get<Holder>()!.Enabled = false;
        first.ActiveSelf = false;
        // Copies the living object with its present state, inactive and with a disabled component.
        // The template's own tree knows nothing of these changes, as the last line checks.
        var copy = Template.Copy(first);
        Assert.Equal(("x", 8, "t", false), (copy.Name, copy.Layer, copy.Tag, copy.ActiveSelf));
        Assert.Equal(("changed", false), (copy.Get<Holder>()!.Any, copy.Get<Holder>()!.Enabled));
        Assert.Equal("written", template.Spawn().Get<Holder>()!.Any);
    }
}
