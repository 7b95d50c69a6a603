using System.Collections;
using Vantor.Engine;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

public class RoutineBoxTests
{
    sealed class Worker : Component
    {
        public readonly List<string> Done = [];

        public IEnumerator Poll()
        {
            Done.Add("begun");
            yield return new WaitSeconds(60);
            Done.Add("ended");
        }

        public IEnumerator Quick()
        {
            Done.Add("quick");
            yield return null;
        }

        public void Note(string what) => Done.Add(what);
        public void Later() => Done.Add("later");
    }

    readonly Worker worker = new();

    public RoutineBoxTests()
    {
        Runtime.Start(headless: true);
        Scenes.Add(new SceneObject("worker") { Parts = { worker } });
    }

    [Fact]
    public void A_routine_that_got_stuck_is_begun_anew()
    {
        var idle = new StateBox(worker.Poll);
        Assert.True(idle.WatchDog(0));
        var box = StateBox.StartCoroutine(worker.Poll);
        Frames(40);
        Assert.True(box.WatchDog(1));
        Assert.False(box.WatchDog(0.5f));
        Assert.True(box.WatchDog(0.5f));
        Assert.Equal(["begun", "begun"], worker.Done);

        Assert.Same(box, StateBox.StartSingleCoroutine(box, worker.Quick));      // a box keeps to its own routine
        Assert.Equal("begun", worker.Done[^1]);
        box.Stop();
        for (var second = 0; second < 700; second++) Runtime.Frame(0.1f);
        Assert.DoesNotContain("ended", worker.Done);
    }

    [Fact]
    public void A_finished_routine_rests_and_boxes_of_one_method_are_equal()
    {
        var box = StateBox.StartCoroutine(worker.Quick);
        Frames(50);
        Assert.False(box.Alive);
        Assert.True(box.WatchDog(0.1f));
        Assert.Equal(new StateBox(worker.Quick), box);
        Assert.NotEqual(new StateBox(worker.Poll), box);
    }

    [Fact]
    public void Calls_can_be_put_off()
    {
        StateBox.Execute(worker.Later, 0.1f);
        StateBox.ExecuteNextFrame(worker.Note, ["next"]);
        StateBox.ExecuteEndOfFrame(worker.Note, ["end"]);
        Assert.Empty(worker.Done);
        Frames(1);
        Assert.Equal(["next", "end"], worker.Done);
        Frames(5);
        Assert.Equal("later", worker.Done[^1]);

        using var log = new LogLines(LogKind.Error);
        var what = worker.Done[0];
        StateBox.Execute(() => worker.Note(what), 0.1f);                 // nobody it could run on
        Assert.Single(log.All);
    }
}
