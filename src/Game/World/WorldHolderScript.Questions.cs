using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

partial class WorldHolderScript
{
    const float MountDistance = 5;

    /// <summary>What it is to move through the cell at a place.</summary>
    public CubePhys GetCubePhysType(Vector3 pos) => physAreas[(int)MathF.Round(pos.X), (int)MathF.Round(pos.Y), (int)MathF.Round(pos.Z)];

    /// <summary>Whether a place lies below the surface of water, which needn't fill its uppermost cells.</summary>
    public bool IsUnderWater(Vector3 pos)
    {
        if (GetCubePhysType(pos) != CubePhys.water) return false;
        var (x, y, z) = ((int)MathF.Round(pos.X), (int)MathF.Round(pos.Y), (int)MathF.Round(pos.Z));
        if (BlockWorld.WCS is not { } world || world._cubegrid.get(x, y + 1, z) == BlockType.Water) return true;
        return pos.Y < y - 0.5f + (float)world.waterLevel[x, y, z] / WorldCubes.maxWaterLevel;
    }

    /// <summary>Whether a device may be set down there: not beside a spawn point of those who own it.</summary>
    public bool canMount(Vector3 pos)
    {
        if (Zolt.BCS is not { } battle || battle.gameMode == GameMode.cooperative) return true;
        var tag = battle.gameMode != GameMode.teams ? "Respawn" : battle.ps is { team: 0 } ? "RespawnRed" : "RespawnBlue";
        return Scenes.WithTag(tag).All(point => Vector3.Distance(point.Transform.Position, pos) >= MountDistance);
    }

    public void PlayWorldHit(Vector3 pos, SoundHitType sht)
    {
        if (sht != SoundHitType.bullet || Zolt.ASS4 is not { bulletImpactSounds: [_, var hit, ..] }) return;
        Zolt.PlayClipAtPoint(hit, pos, 1, Chance.Between(0.9f, 1.05f));
    }

    /// <summary>Chips and sparks fly off a surface that was struck.</summary>
    public void PlayWorldSparks(Vector3 pos, Vector3 normal, SoundHitType sht) => Burst(Zolt.ASS3?.sparksGroundBullet, pos, normal);

    public void PlayWorldSparks(Vector3 pos, Vector3 normal, SoundMaterialType smt) =>
        Burst(smt == SoundMaterialType.metal ? Zolt.ASS3?.sparksMetal : Zolt.ASS3?.sparksGroundBullet, pos, normal);

    static void Burst(Template? sparks, Vector3 pos, Vector3 normal)
    {
        if (sparks is not null) CachedObject.Instantiate(sparks, pos, Angles.Look(normal));
    }

    /// <summary>The map item with an id made from its cell.</summary>
    public SceneObject? FindItem(int id) => Array.Find(gameItems, item => item.IsAlive && item.id == id)?.Object;

    /// <summary>The door, lift or force field with its own number.</summary>
    public SceneObject? FindAA(int id) => Array.Find(gameItems, item => item.IsAlive && item.Object.Get<ActionAreaScript>()?.id == id)?.Object;

    /// <summary>The number of the spawn point in a cell, by which all machines name it; -1 if there is none.</summary>
    public int GetMonsterRespawnId(int x, int y, int z) => Array.FindIndex(monsterRespawnS, point => (point.x, point.y, point.z) == (x, y, z));
    public int GetTransportRespawnId(int x, int y, int z) => Array.FindIndex(transportRespawnS, point => (point.x, point.y, point.z) == (x, y, z));

    // The world does not change in a battle: these are asked for and have nothing to do.

    public bool IsInWorld(int x, int y, int z) => true;
    public void RedrawWorld(bool drawAll, bool onlyRelight, bool calculateLight) { }
}
