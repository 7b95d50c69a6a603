using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Vantor.Engine;

namespace Vantor.Game;

partial class WorldCubes
{
    const int AreaCount = 1024, AreaBytes = 30, TriggerCount = 1024, TriggerBytes = 15, WireCount = 2048, WireBytes = 10;

    static bool IsPng(byte[] bytes) => bytes[0] == 0x89 && bytes[1] == 0x50;

    /// <summary>
    /// The older format: a square picture whose pixels are one string of bytes. The first half holds the block types and the
    /// tables of action areas, triggers and wires, the second half the data bytes. Its items are always made.
    /// </summary>
    void LoadWorldOld(byte[] bytes)
    {
        var map = IsPng(bytes) ? PictureBytes(bytes) : bytes;
        var pixels = map.Length / 4;
        switch (pixels)
        {
            case 1024 * 1024:
                Log.Info("small map");
                Init(128, 96, 128);
                break;
            case 2048 * 2048:
                Log.Info("big map");
                Init(224, 125, 224);
                break;
            default:
                throw new InvalidDataException("Bad map size");
        }
        ReadOldCells(map, pixels * 2);
        var areas = pixels / 2 * 3;
        var triggers = areas + AreaCount * AreaBytes;
        var wires = triggers + TriggerCount * TriggerBytes;
        for (var i = 0; i < AreaCount; i++) ReadOldArea(map.AsSpan(areas + i * AreaBytes, AreaBytes), i);
        for (var i = 0; i < TriggerCount; i++) ReadOldTrigger(map.AsSpan(triggers + i * TriggerBytes, TriggerBytes), i);
        for (var i = 0; i < WireCount; i++) ReadOldWire(map.AsSpan(wires + i * WireBytes, WireBytes), i);
    }

    static byte[] PictureBytes(byte[] png)
    {
        // The size stands in the file's first chunk: a picture of any other one is not worth decoding.
        const int widthAt = 16, heightAt = 20, headerEnd = 24;
        if (png.Length < headerEnd) throw new InvalidDataException("Bad map size");
        var (width, height) = (BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(widthAt)), BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(heightAt)));
        if (width is not (1024 or 2048) || height != width) throw new InvalidDataException("Bad map size");
        var picture = Texture.FromPng(png) ?? throw new InvalidDataException("The map's picture cannot be read.");
        return MemoryMarshal.AsBytes<Color32>(picture.Pixels).ToArray();
    }

    void ReadOldCells(byte[] map, int dataAt)
    {
        for (var x = 0; x < sizeX; x++)
            for (var y = 0; y < sizeY; y++)
                for (var z = 0; z < sizeZ; z++)
                {
                    var at = x + sizeX * (z + sizeZ * y);
                    int type = map[at];
                    if (type == 0) continue;
                    var data = map[at + dataAt];
                    if (type < FirstItemCube)
                    {
                        _cubegrid.set(x, y, z, type, type == BlockType.Water ? data : (byte)0);
                        cubes[x, y, z] = cubePhys[type];
                        continue;
                    }
                    var item = type - FirstItemCube;
                    CreateGameItem(item, data % ItemRotations, x, y, z, ItemId(x, y, z));
                    if (itemToCube[item] is not 0 and var cube) _cubegrid.set(x, y, z, cube & 255, data);
                }
    }

    void ReadOldArea(ReadOnlySpan<byte> r, int id)
    {
        if (!r[..6].ContainsAnyExcept((byte)0)) return;
        CreateNewAA(r[0], r[1], r[2], r[3], r[4], r[5], r[6], r[7], r[8], r[9], r[10], r[11], r[12], r[13], id);
    }

    void ReadOldTrigger(ReadOnlySpan<byte> r, int id)
    {
        if (!r[..3].ContainsAnyExcept((byte)0)) return;
        FindObject(ItemId(r[0], r[1], r[2]))?.Get<TriggerScript>()?.SetParameters(r[0], r[1], r[2], r[3], r[4], r[5], r[6], r[7], id);
    }

    void ReadOldWire(ReadOnlySpan<byte> r, int id)
    {
        if (r[3] != 0) CreateNewWire(r[0], r[1], r[2], r[3] - 1, r[4], r[5], r[6], id);
    }
}
