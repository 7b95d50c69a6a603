using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

partial class WorldCubes
{
    const int MostItems = 512, wireItemNum = 116;

    /// <summary>The numbers by which rooms know a map's items; lower ones belong to what stands in the scene itself.</summary>
    public const int FirstViewId = 100, LastViewId = 999;

    /// <summary>The item number of the template for each type of action area.</summary>
    static readonly int[] AAnumInShop = [110, 111, 112, 113, 114, 115];

    /// <summary>How an item turns its forward axis: onto +z, +x, -x, -z, +y, -y.</summary>
    static readonly Quaternion[] itemRotations =
    [
        Quaternion.Identity, Angles.Rotation(0, 90), Angles.Rotation(0, 270), Angles.Rotation(0, 180),
        Angles.Rotation(-90, 0), Angles.Rotation(90, 0),
    ];

    /// <summary>The item that a block type stands for, -1 for none; and the block type that stands for an item, 0 for none.</summary>
    int[] cubeToItem = [], itemToCube = [];

    /// <summary>The map items in the order in which the map names them.</summary>
    public readonly List<ItemPropsScript> gameItems = [];

    /// <summary>Items of the map that have no template; each is reported once.</summary>
    readonly HashSet<int> missing = [];

    /// <summary>The cells in which a door of the map moves.</summary>
    readonly HashSet<(int X, int Y, int Z)> gates = [];

    int nextViewId = FirstViewId;

    static int ItemId(int x, int y, int z) => x + z * 256 + y * 65536;

    void MakeItemTables()
    {
        gameItems.Clear();
        missing.Clear();
        gates.Clear();
        nextViewId = FirstViewId;
        if (BlockWorld.ASS is not { } assets) return;
        cubeToItem = new int[assets.blockTypes.Length];
        itemToCube = new int[MostItems];
        for (var type = 0; type < cubeToItem.Length; type++)
        {
            var (kind, item, _) = assets.blockTypes[type];
            cubeToItem[type] = kind == BlockType.Cube ? -1 : item;
            if (kind == BlockType.Item) itemToCube[item] = type;
        }
    }

    /// <summary>Hands the map items to the scene's world holder.</summary>
    void Move()
    {
        if (Scenes.First<WorldHolderScript>() is { } holder) holder.gameItems = [.. gameItems];
    }

    public SceneObject? CreateGameItem(int numItem, int rotation, int x, int y, int z, int id)
    {
        var turn = rotation < itemRotations.Length ? itemRotations[rotation] : Quaternion.Identity;
        if (_Instantiate(numItem, new Vector3(x, y, z), turn) is not { } item) return null;
        List(item, numItem, id);
        return item;
    }

    public void CreateNewAA(int x1, int y1, int z1, int x2, int y2, int z2, int type, int materialType, int status, int coordState,
        int soundType, int prop1, int prop2, int prop3, int id)
    {
        if (type >= AAnumInShop.Length) return;
        if (_Instantiate(AAnumInShop[type], new Vector3(x1, y1, z1), Quaternion.Identity) is not { } area) return;
        area.Get<ActionAreaScript>()?.SetParameters(
            x1, y1, z1, x2, y2, z2, type, materialType, status, coordState, soundType, prop1, prop2, prop3, id);
        List(area, AAnumInShop[type], ItemId(x1, y1, z1));
    }

    public void CreateNewWire(int triggerId_1, int triggerId_2, int delay, int targetType, int xt, int yt, int zt, int id) =>
        _Instantiate(wireItemNum, Vector3.Zero, Quaternion.Identity)
            ?.Get<WireScript>()?.SetParameters(triggerId_1, triggerId_2, delay, targetType, xt, yt, zt, id);

    /// <summary>Notes a gate, so that ways lead around it where that isn't too far.</summary>
    public void Bar(MapBox gate) => gates.UnionWith(gate.Cells);

    void List(SceneObject item, int numItem, int id)
    {
        if (item.Get<ItemPropsScript>() is not { } props) return;
        props.id = id;
        props.type = numItem;
        gameItems.Add(props);
    }

    SceneObject? _Instantiate(int numItem, Vector3 position, Quaternion rotation)
    {
        if (MakeItem(numItem) is { } item)
        {
            (item.Transform.LocalPosition, item.Transform.LocalRotation) = (position, rotation);
            Object.Add(item);
            return item;
        }
        if (missing.Add(numItem)) Log.Error($"No item {numItem} prefab ");
        return null;
    }

    /// <summary>Makes an item that belongs to no cell and is not listed.</summary>
    GameMapItem? _CreateNewMagic(int numItem)
    {
        if (MakeItem(numItem) is not { } item) return null;
        Scenes.Add(item);
        return item.Get<GameMapItem>();
    }

    /// <summary>
    /// An item that sleeps, since a view needs its number before it wakes. What this client has no template for takes a number, too:
    /// another may have one, and all must count alike.
    /// </summary>
    SceneObject? MakeItem(int numItem)
    {
        var item = ItemTemplate(numItem)?.Asleep();
        var view = item?.Get<NetView>();
        if (item is not null && view is null) return item;
        var id = nextViewId++;
        if (id == LastViewId + 1) Log.Error($"The map has more than {id - FirstViewId} items that rooms know: the others stay alone.");
        if (view is not null) view.ViewId = id <= LastViewId ? id : 0;
        return item;
    }

    static Template? ItemTemplate(int numItem) =>
        BlockWorld.ASS is { } assets && numItem < assets.gameItemsGO.Length ? assets.gameItemsGO[numItem] : null;

    public SceneObject? FindObject(int id) => Find(item => item.id == id);
    public SceneObject? FindTrigger(int triggerId) => Find(item => item.Object.Get<TriggerScript>()?.id == triggerId);
    public SceneObject? FindAAGO(int id) => Find(item => item.Object.Get<ActionAreaScript>()?.id == id);

    SceneObject? Find(Predicate<ItemPropsScript> wanted) => gameItems.Find(item => item.IsAlive && wanted(item))?.Object;
}
