using System.IO.Compression;
using Vantor.Engine;

namespace Vantor.Game;

partial class WorldCubes
{
    /// <summary>The versions of the compressed format and what each brought.</summary>
    public const int
        FirstVersion = 0x0A01,
        HighTypesVersion = 0x0A02,       // block types above 255
        ItemTableVersion = 0x0A03,       // items through the block table, and records that create them
        SkyboxVersion = 0x0A04;

    const int MostMapBytes = 64 << 20, ItemRotations = 6;

    /// <summary>In the older versions this type and those above stood for items.</summary>
    const int FirstItemCube = 155;

    void _LoadWorld(byte[] bytes, bool skipItems)
    {
        Log.Info($"LoadWorld length: {bytes.Length}");
        if (bytes.Length < 3) throw new InvalidDataException("The map is empty.");
        if (IsPng(bytes))
        {
            LoadWorldOld(bytes);
            return;
        }
        var map = Decompress(bytes);
        using var file = new BinaryReader(new MemoryStream(map));
        try
        {
            int version = file.ReadUInt16();
            if (version is < FirstVersion or > SkyboxVersion)
            {
                LoadWorldOld(map);
                return;
            }
            Init(file.ReadByte(), file.ReadByte(), file.ReadByte());
            skybox = version >= SkyboxVersion ? file.ReadByte() : 0;
            _cubegrid.load(file);
            ReadCells(version, skipItems);
            if (skipItems) return;
            ReadItems(file, version);
            ReadMagicItems(file);
        }
        catch (EndOfStreamException e) { throw new InvalidDataException("The map ends too early.", e); }
    }

    static byte[] Decompress(byte[] bytes)
    {
        using var from = new ZLibStream(new MemoryStream(bytes), CompressionMode.Decompress);
        var map = new MemoryStream();
        var buffer = new byte[1 << 16];
        while (from.Read(buffer) is > 0 and var read)
        {
            if (map.Length + read > MostMapBytes) throw new InvalidDataException("The map is too large.");
            map.Write(buffer, 0, read);
        }
        return map.ToArray();
    }

    void ReadCells(int version, bool skipItems)
    {
        for (var x = 0; x < sizeX; x++)
            for (var y = 0; y < sizeY; y++)
                for (var z = 0; z < sizeZ; z++)
                {
                    var type = _cubegrid.get(x, y, z, out var data);
                    if (type == 0) continue;
                    if (version == FirstVersion && type > 255 && type is < 275 or > 281)
                    {
                        _cubegrid.set(x, y, z, 0);
                        continue;
                    }
                    var item = version < ItemTableVersion && type >= FirstItemCube ? ConvertItemCube(x, y, z, type) : ItemOf(type);
                    if (item == -1) cubes[x, y, z] = cubePhys[_cubegrid.get(x, y, z)];
                    else if (!skipItems) CreateGameItem(item, data % ItemRotations, x, y, z, ItemId(x, y, z));
                }
    }

    int ItemOf(int type) => type < cubeToItem.Length ? cubeToItem[type] : -1;

    /// <summary>Gives an item cube its present type and tells which item it stands for.</summary>
    int ConvertItemCube(int x, int y, int z, int type)
    {
        var item = type - FirstItemCube;
        if (ItemOf(type) == -1 || item >= itemToCube.Length) _cubegrid.set(x, y, z, 0, 0);
        else _cubegrid.set(x, y, z, itemToCube[item]);
        return item;
    }

    void ReadItems(BinaryReader file, int version)
    {
        var count = file.ReadInt32();
        for (var i = 0; i < count; i++)
        {
            var item = version >= ItemTableVersion ? ReadItem(file) : FindObject(file.ReadInt32());
            var state = ReadState(file);
            if (item is null) continue;
            if (item.Get<GameMapItem>() is { } mapItem) Apply(state, mapItem);
            else if (state.Length > 0) Log.Error("no gmi");
        }
    }

    SceneObject? ReadItem(BinaryReader file)
    {
        int number = file.ReadUInt16();
        int x = file.ReadByte(), y = file.ReadByte(), z = file.ReadByte(), rotation = file.ReadByte() % ItemRotations;
        if (IsInWorld(x, y, z)) return CreateGameItem(number, rotation, x, y, z, ItemId(x, y, z));
        Log.Error($"Item {number} stands outside the map at {x}, {y}, {z}.");
        return null;
    }

    /// <summary>The items that belong to no cell.</summary>
    void ReadMagicItems(BinaryReader file)
    {
        var count = file.ReadInt32();
        for (var i = 0; i < count; i++)
        {
            int number = file.ReadUInt16();
            var state = ReadState(file);
            if (_CreateNewMagic(number) is { } item) Apply(state, item);
        }
    }

    static byte[] ReadState(BinaryReader file)
    {
        var state = new byte[file.ReadByte()];
        file.BaseStream.ReadExactly(state);
        return state;
    }

    static void Apply(byte[] state, GameMapItem item)
    {
        try { item.LoadMap(new ZoltStream(state)); }
        catch (IndexOutOfRangeException e) { throw new InvalidDataException($"The record of {item.Object.Name} is too short.", e); }
    }
}
