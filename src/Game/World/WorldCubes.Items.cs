using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

partial class WorldCubes
{
    const int MostItems = 512, wireItemNum = 116;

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

    static int ItemId(int x, int y, int z) => x + z * 256 + y * 65536;

    void MakeItemTables()
    {
        gameItems.Clear();
        missing.Clear();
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

    public void CreateGameItem(int numItem, int rotation, int x, int y, int z, int id)
    {
        var turn = rotation < itemRotations.Length ? itemRotations[rotation] : Quaternion.Identity;
        if (_Instantiate(numItem, new Vector3(x, y, z), turn) is not { } item) return;
        List(item, numItem, id);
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

    void List(SceneObject item, int numItem, int id)
    {
        if (item.Get<ItemPropsScript>() is not { } props) return;
        props.id = id;
        props.type = numItem;
        gameItems.Add(props);
    }

    SceneObject? _Instantiate(int numItem, Vector3 position, Quaternion rotation)
    {
        if (ItemTemplate(numItem) is { } template) return template.Spawn(position, rotation, Object);
        if (missing.Add(numItem)) Log.Error($"No item {numItem} prefab ");
        return null;
    }

    /// <summary>Makes an item that belongs to no cell and is not listed.</summary>
    static GameMapItem? _CreateNewMagic(int numItem) => ItemTemplate(numItem)?.Spawn(Vector3.Zero).Get<GameMapItem>();

    static Template? ItemTemplate(int numItem) =>
        BlockWorld.ASS is { } assets && numItem < assets.gameItemsGO.Length ? assets.gameItemsGO[numItem] : null;

    public SceneObject? FindObject(int id) => Find(item => item.id == id);
    public SceneObject? FindTrigger(int triggerId) => Find(item => item.Object.Get<TriggerScript>()?.id == triggerId);
    public SceneObject? FindAAGO(int id) => Find(item => item.Object.Get<ActionAreaScript>()?.id == id);

    SceneObject? Find(Predicate<ItemPropsScript> wanted) => gameItems.Find(item => item.IsAlive && wanted(item))?.Object;
}
