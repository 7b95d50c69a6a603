using System.Collections;

namespace Vantor.Engine.Tests;

public class RoutineTests
{
    static readonly List<string> told = [];

    readonly Runner runner = new();

    public RoutineTests()
    {
        Runtime.Start(headless: true);
        told.Clear();
        Scenes.Add(new SceneObject("r") { Parts = { runner } });
    }

    sealed class Runner : Component
    {
        public IEnumerator Steps(params object?[] waits)
        {
            try
            {
                told.Add("begin");
                for (var i = 0; i < waits.Length; i++)
                {
                    yield return waits[i];
                    told.Add($"{i + 1}");
                }
            }
            finally
            {
                told.Add("end");
            }
        }

        public IEnumerator Throws()
        {
            yield return null;
            throw new InvalidOperationException("on purpose");
        }

        public void Tick() => told.Add("tick");
        public void Tock() => told.Add("tock");

        public void Again()
        {
            told.Add("again");
            Call(nameof(Again), 0);
        }

        public void Cancel() => CancelCall();
        protected override void OnLateUpdate() => told.Add("late");
    }

    sealed class Flag : IWait
    {
        public bool KeepWaiting { get; set; } = true;
    }

    static string Frames(int count = 1, float seconds = 0.02f)
    {
        for (var i = 0; i < count; i++) Runtime.Frame(seconds);
        var heard = string.Join(' ', told.Where(line => line != "late"));
        told.Clear();
        return heard;
    }

    [Fact]
    public void The_first_stretch_runs_at_once_and_the_next_frame_is_never_this_one()
    {
        runner.Run(runner.Steps(null, null));
        Assert.Equal(["begin"], told);
        Assert.Equal(["begin 1", "2 end", ""], Enumerable.Range(0, 3).Select(_ => Frames()));

        // Begun by a start hook, before the frame's routines have their turn.
        var starter = new Witness("starter") { Does = { ["start"] = _ => runner.Run(runner.Steps([null])) } };
        Scenes.Add(new SceneObject("starter") { Parts = { starter } });
        Assert.Equal(["begin", "1 end"], [Frames(), Frames()]);
    }

    [Fact]
    public void It_waits_for_time_for_the_picture_and_for_anything_that_says_so()
    {
        var flag = new Flag();
        runner.Run(runner.Steps(new WaitSeconds(0.05f), new WaitEndOfFrame(), flag));
        Assert.Equal("begin", Frames(2));
        Runtime.Frame(0.02f);
        Assert.Equal(["1", "late", "2"], told);
        Frames();
        Assert.Equal("", Frames(5));
        flag.KeepWaiting = false;
        Assert.Equal("3 end", Frames());
    }

    [Fact]
    public void Steps_within_steps_come_first()
    {
        runner.Run(runner.Steps(runner.Steps([null]), null));
        Assert.Equal(["begin begin 1 end 1", "2 end"], [Frames(), Frames()]);
    }

    [Fact]
    public void Whoever_waits_for_a_routine_goes_on_however_it_ended()
    {
        var ends = runner.Run(runner.Steps([null]));
        var throws = runner.Run(runner.Throws());
        var stopped = runner.Run(runner.Steps(new Flag()));
        var other = new Runner();
        var place = new SceneObject("other") { Parts = { other } };
        Scenes.Add(place);
        var destroyed = other.Run(other.Steps(new Flag()));
        told.Clear();
        runner.Run(runner.Steps(ends, throws, stopped, destroyed));
        Assert.Equal("begin 1 end 1 2", Frames());
        stopped.Stop();
        Assert.Equal(["end"], told);
        Assert.Equal("end 3", Frames());
        place.Destroy();
        Assert.Equal("end 4 end", Frames(2));
    }

    [Fact]
    public void It_ends_with_the_activity_of_its_object_but_not_with_its_component()
    {
        runner.Run(runner.Steps(null, null, null, null));
        runner.Enabled = false;
        Assert.Equal("begin 1", Frames());
        runner.Object.ActiveSelf = false;
        Assert.Equal(["end"], told);
        runner.Object.ActiveSelf = true;
        told.Clear();
        Assert.Equal("", Frames(3));

        runner.Run(runner.Steps(null, null));
        runner.Object.Destroy();
        Assert.Equal("begin 1 end", Frames(3));
    }

    [Fact]
    public void It_is_stopped_by_its_steps_by_itself_and_with_all_others()
    {
        var steps = runner.Steps(null, null);
        runner.Run(steps);
        runner.Stop(steps);
        Routine? own = null;
        own = runner.Run(StopItself());
        runner.Run(runner.Steps(null, null));
        Assert.Equal("begin end begin stopped cleaned 1", Frames());
        Assert.True(own.Done);
        runner.StopAll();
        told.Clear();
        Assert.Equal("", Frames(3));

        IEnumerator StopItself()
        {
            yield return null;
            try
            {
                own!.Stop();
                told.Add("stopped");
                yield return null;
                told.Add("never");
            }
            finally
            {
                told.Add("cleaned");
            }
        }
    }

    [Fact]
    public void Timed_calls_come_in_their_order_and_live_on_while_the_object_sleeps()
    {
        runner.Call("Tock", 0.05f);
        runner.Call("Tick", 0.03f, every: 0.04f);
        runner.Object.ActiveSelf = false;
        Assert.Equal("tick tock tick tick", Frames(6));
        runner.CancelCall("Tick");
        runner.Call("Tick", 0);
        Assert.Equal("tick", Frames(6));

        runner.Call("Tick", 0.01f, 0.01f);
        runner.Call("Cancel", 0.03f);
        Assert.Equal("tick tick", Frames(6));
        runner.Call("Again", 0);                             // never twice in one frame
        Assert.Equal("again again again", Frames(3));
        runner.Object.DestroyNow();
        Assert.Equal("", Frames(6));
    }
}
