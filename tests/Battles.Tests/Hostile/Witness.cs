using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Sees in each of a client's frames what there is to move and to build, also what is gone when the frame ends.</summary>
sealed class Witness : Component
{
    readonly HashSet<WeaponScript> weapons = [];
    int mostCars;

    static Witness Own => Scenes.All<Witness>().Single();

    public static void Begin() => Scenes.Add(new SceneObject("witness") { Parts = { new Witness() } });

    /// <summary>How many cars have stood there together.</summary>
    public static int MostCars() => Own.mostCars;

    /// <summary>How many weapons have been in a hand, each model for itself.</summary>
    public static int Weapons() => Own.weapons.Count;

    protected override void OnUpdate()
    {
        mostCars = Math.Max(mostCars, Scenes.Roots.Count(static thing => thing is { Name: "Car", ActiveSelf: true }));
        weapons.UnionWith(Scenes.All<WeaponScript>(inactiveToo: true));
    }
}
