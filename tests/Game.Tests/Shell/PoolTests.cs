using System.Numerics;
using Vantor.Engine;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

public class PoolTests
{
    sealed class Bullet : Component
    {
        public int Created, Started;

        protected override void OnCreate() => Created++;
        protected override void OnStart() => Started++;
    }

    readonly Template bullet = new(new SceneObject("bullet") { Parts = { new Bullet() } });

    public PoolTests() => Runtime.Start(headless: true);

    SceneObject Take(Vector3 place = default) => CachedObject.Instantiate(bullet, place, Quaternion.Identity);

    [Fact]
    public void A_used_object_comes_back_as_a_new_one()
    {
        var first = Take();
        Frames(1);
        CachedObject.Destroy(first, 0.1f);
        CachedObject.Destroy(first, 5);              // the earlier moment counts
        Frames(3);
        Assert.True(first.Active);
        Frames(5);
        Assert.False(first.Active);
        Assert.Equal("CachedMaster", first.Parent!.Name);

        var again = Take(new Vector3(1, 2, 3));
        Assert.Same(first, again);
        Assert.True(again.Active);
        Assert.Null(again.Parent);
        Assert.Equal(new Vector3(1, 2, 3), again.Transform.Position);
        Assert.Equal((2, 1), (again.Get<Bullet>()!.Created, again.Get<Bullet>()!.Started));
        Frames(1);
        Assert.Equal(2, again.Get<Bullet>()!.Started);
    }

    [Fact]
    public void Strangers_the_surplus_and_the_dead_are_never_handed_out()
    {
        var stranger = new SceneObject("stranger");
        Scenes.Add(stranger);
        CachedObject.Destroy(stranger);
        var all = Enumerable.Range(0, CachedObject.MAX_CACHED + 1).Select(_ => Take()).ToList();
        all.ForEach(used => CachedObject.Destroy(used));
        Frames(2);
        Assert.False(stranger.IsAlive);
        Assert.Equal(CachedObject.MAX_CACHED, all.Count(used => used.IsAlive));

        all.ForEach(used => used.DestroyNow());
        Assert.True(Take().IsAlive);
    }

    [Fact]
    public void Who_carries_something_of_the_pool_does_not_belong_to_it()
    {
        var car = new SceneObject("car");
        Scenes.Add(car);
        Take().Transform.SetParent(car);
        CachedObject.Destroy(car);
        Frames(2);
        Assert.False(car.IsAlive);
        Assert.Equal("bullet", Take().Name);
    }

    [Fact]
    public void The_pool_ends_with_its_scene()
    {
        Assets.Register("next", () => new SceneObject("next"));
        var used = Take();
        CachedObject.Destroy(used);
        Frames(2);
        Scenes.Load("next");
        Frames(1);
        Assert.NotSame(used, Take());
    }

    [Fact]
    public void An_effect_takes_its_lifetime_anew_each_time()
    {
        var spark = new Template(new SceneObject("spark") { Parts = { new AutoDestroyScript { timeToDestroy = 0.2f } } });
        for (var round = 0; round < 2; round++)
        {
            var effect = CachedObject.Instantiate(spark, default, Quaternion.Identity);
            Frames(5);
            Assert.True(effect.Active);
            Frames(10);
            Assert.False(effect.Active);
        }
    }
}
