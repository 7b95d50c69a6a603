using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What is left of a fight: the weapon of the loser, turning above the ground where it can be taken.</summary>
static class LostWeapon
{
    const float Reach = 1.6f, Larger = 1.6f;

    public static Template Build()
    {
        var display = new SceneObject("display") { Parts = { new WeaponOnTheMapScript() }, Transform = { LocalScale = new Vector3(Larger) } };
        return new Template(new SceneObject(WeaponWorld.TemplateName)
        {
            Layer = Layers.Item,
            Parts =
            {
                new NetView(),
                new WeaponWorld { display = display },
                Near(),
                display,
            },
        });
    }

    /// <summary>Anything else that a player has lost.</summary>
    public static Template Thing() =>
        new(new SceneObject(RelayDropItem.TemplateName) { Layer = Layers.Item, Parts = { new NetView(), new RelayDropItem(), Near() } });

    /// <summary>What a monster leaves, by the kind of boost.</summary>
    public static string RewardOf(string boost) => $"{boost}Reward";

    public static Template[] Rewards() =>
    [
        .. Table.Read("items").Rows.Where(static row => row["kind"] == nameof(ShopItemType.boost)).Select(static row => new Template(new SceneObject(RewardOf(row["sort"]))
        {
            Layer = Layers.Item,
            Parts = { new NetView(), new RelayDropBoost { fastInventar = new FastInventar(InventarType.boost, row.Int("number")) }, Near() },
        })),
    ];

    static BoxCollider Near() => new() { Trigger = true, Center = new Vector3(0, Reach / 2, 0), Size = new Vector3(Reach) };
}
