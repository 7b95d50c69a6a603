/*
 * Pins down the order of hooks from the making of an object to its first update. Trees carry
 * Witness components that log their hooks; Heard returns the lines gathered since it was last
 * called, and an entry in Does adds an action to a hook. Creating and enabling happen at once when
 * an active object enters the scene, while the start waits for a frame and comes before any other
 * hook of that frame. Tests therefore call Heard at chosen points to separate what happened at
 * once from what the frame did.
 */
using System.Numerics;
using static Vantor.Engine.Tests.Witness;

namespace Vantor.Engine.Tests;

/// <summary>What happens before an object takes part in the game.</summary>
public class CreationTests
{
    public CreationTests() => Begin();

    static void Frame() => Runtime.Frame(0.02f);

    [Fact]
    public void A_creator_sets_fields_and_sends_messages_before_the_start()
    {
        var spawned = new Template(Tree("x")).Spawn();
        // Spawn has already created and enabled the copy, so the message falls between these hooks
        // and the start, which needs a frame.
        spawned.Send("Prepare", 7);
        Frame();
        Assert.Equal(["x create", "x enable", "x prepare 7", "x start", "x update"], Heard());
    }

    [Fact]
    public void A_copy_is_placed_within_its_parent_before_it_wakes()
    {
        var prototype = Tree("x");
        var seen = (Vector3.Zero, Vector3.Zero);
        // The pose is read inside the create hook, so it has to be final by then and not set after
        // Spawn has woken the copy.
        Of(prototype).Does["create"] = x => seen = (x.Transform.Position, x.Transform.Forward);
        var parent = Put(new SceneObject("parent") { Transform = { LocalPosition = new Vector3(10, 0, 0) } });
        new Template(prototype).Spawn(new Vector3(1, 2, 3), Angles.Rotation(-90, 0), parent);
        // The given position is local: 1 within a parent at 10 gives 11. The pitch of -90 degrees
        // turns forward into up, compared with a tolerance because of rounding.
        Assert.Equal(new Vector3(11, 2, 3), seen.Item1);
        Laboratory.Near(Vector3.UnitY, seen.Item2);
    }

    [Fact]
    public void What_has_its_place_is_put_nowhere_else()
    {
        var child = Tree("child");
        var root = Put(Tree("root", child));
        // A child has its place in its parent and a root has its place in the scene. Both ways of
        // adding must refuse either of them.
        foreach (var placed in new[] { child, root })
        {
            Assert.Throws<InvalidOperationException>(() => Scenes.Add(placed));
            Assert.Throws<InvalidOperationException>(() => new SceneObject("other").Add(placed));
        }
    }

    [Fact]
    public void What_is_born_in_mid_frame_starts_in_the_next()
    {
        var parent = Put(Tree("a"));
        Of(parent).Does["update"] = a =>
        {
            // Removes itself first, otherwise the second frame would add another b and c.
            a.Does.Remove("update");
            a.Object.Add(new Witness("b"));
            Scenes.Add(Tree("c"));
        };
        Frame();
        // Both newcomers are created and enabled within a's update, but get neither start nor
        // update in this frame.
        Assert.Equal(["a create", "a enable", "a start", "a update", "b create", "b enable", "c create", "c enable"], Heard());
        Frame();
        Assert.Equal(["b start", "c start", "a update", "b update", "c update"], Heard());
    }

    [Fact]
    public void No_hook_of_a_frame_comes_before_the_start()
    {
        // Step and late do not appear in the log by themselves, so each notes how many starts it
        // has seen. One start each, and one entry each, means that neither ran too early.
        var early = new List<string>();
        var x = Put(Tree("x"));
        foreach (var hook in new[] { "step", "late" })
            Of(x).Does[hook] = _ => early.Add($"{hook} after {Told.Count(line => line == "x start")} start");
        Frame();
        Assert.Equal(["step after 1 start", "late after 1 start"], early);
    }

    [Fact]
    public void An_inactive_object_is_filled_before_its_first_hook()
    {
        var dialog = Tree("dialog", Tree("row"));
        dialog.ActiveSelf = false;
        var hud = Put(new SceneObject("hud") { Parts = { dialog } });
        Frame();
        Assert.Empty(Heard());
        var found = hud.GetBelow<Witness>(inactiveToo: true);
        // An ordinary search passes over inactive objects, so the row and the dialog are reached
        // just with inactiveToo.
        Assert.Null(hud.GetBelow<Witness>());
        Assert.NotNull(found);
        found.Name = "filled";
        // A message reaches a component that has not been created yet, and the new name in the log
        // shows that the field was set in time.
        dialog.Send("Prepare", 1);
        dialog.ActiveSelf = true;
        Assert.Equal(["filled prepare 1", "filled create", "filled enable", "row create", "row enable"], Heard());
        // Switching off and on again repeats disable and enable but not create. As no frame has
        // run, the start is still to come.
        dialog.ActiveSelf = false;
        dialog.ActiveSelf = true;
        Assert.Equal(["filled disable", "row disable", "filled enable", "row enable"], Heard());
        Frame();
        Assert.Equal(["filled start", "row start", "filled update", "row update"], Heard());
    }

    [Fact]
    public void A_renewed_tree_is_created_now_and_started_in_the_next_frame()
    {
        var never = Tree("never shown");
        never.ActiveSelf = false;
        var x = Put(Tree("x", Tree("child"), never));
        Frame();
        // Discards the hooks of the first life, so that what follows belongs to the renewal.
        Heard();
        Template.Renew(x);
        // No disable or enable is logged, and the inactive child, never created, is not created
        // now either.
        Assert.Equal(["x create", "child create"], Heard());
        Frame();
        Assert.Equal(["x start", "child start", "x update", "child update"], Heard());
    }

    [Fact]
    public void What_is_renewed_in_mid_frame_has_no_hook_before_its_start()
    {
        var (pool, used) = (Put(Tree("pool")), Put(Tree("used")));
        Frame();
        // The pool comes first in the order of updates, so the other object is renewed before its
        // own turn. It must then skip both its update and its late hook, as it has not started
        // again.
        Of(pool).Does["update"] = _ => Template.Renew(used);
        Of(used).Does["late"] = _ => Told.Add("used late");
        Heard();
        Frame();
        Assert.Equal(["pool update", "used create"], Heard());
    }

    [Fact]
    public void Starts_follow_the_order_of_creation_not_of_waking()
    {
        // Made before "second" but woken after it. The starts still put it first.
        var first = Tree("first");
        first.ActiveSelf = false;
        Put(first);
        Put(Tree("second"));
        first.ActiveSelf = true;
        Heard();
        Frame();
        Assert.Equal(["first start", "second start", "first update", "second update"], Heard());
    }
}
