using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>Where the people of one side begin. Each client chooses for its own player, and they come in the same moment.</summary>
public sealed class SidePlaceTests : IDisposable
{
    const int Places = 5;

    sealed class Sides : TeamControllerBase
    {
        public Vector3 PlaceOf(int number) => findSpawnPos(Blue, number);

        protected override void Play() { }
        protected override void BeginRound() { }
    }

    public SidePlaceTests() => Runtime.Start(headless: true);

    public void Dispose() => Runtime.Stop();

    [Fact]
    public void As_many_as_there_are_places_begin_apart_and_nobody_can_wait_for_who_returns()
    {
        var sides = new Sides { battle = new BattleControllerScript() };
        Scenes.Add(new SceneObject("battle") { Parts = { sides } });
        for (var place = 0; place < Places; place++) Scenes.Add(new SceneObject("place") { Tag = "RespawnBlue", Transform = { LocalPosition = new Vector3(3 * place, 0, 0) } });
        sides.Initialize();
        Assert.Equal(Places, Enumerable.Range(1, Places).Select(sides.PlaceOf).Distinct().Count());
        Assert.Equal(Places, Enumerable.Range(0, 200).Select(_ => sides.respawnPlaceForTeam(TeamControllerBase.Blue)).Distinct().Count());
    }
}
