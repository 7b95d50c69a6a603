using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Draws one column of 16 x 16 cells over the whole height of the world, and makes its blocks solid.</summary>
public sealed partial class BlockScript : Component
{
    static readonly GeometryGenerator _geometryGenerator = new();

    /// <summary>One mesh for each atlas in use; water and lava have their own.</summary>
    readonly MeshRenderer?[] meshFiltersSolid = new MeshRenderer?[BlockAssets.Atlases];
    MeshRenderer? meshFilterWater;

    /// <summary>Cells that could not be drawn because their type or shape does not exist.</summary>
    public int UnknownCells { get; private set; }

    public void RefreshMeshes(WorldCubes world)
    {
        if (BlockWorld.ASS is not { } assets) return;
        var start = Transform.Position;
        _geometryGenerator.collect(world, (int)start.X, (int)start.Z);
        UnknownCells = _geometryGenerator.UnknownCells;
        for (var atlas = 0; atlas < BlockAssets.Atlases; atlas++)
        {
            var drawn = atlas == BlockAssets.TransparentAtlas ? CubeDrawTypes.transparent : CubeDrawTypes.solid;
            var mesh = _geometryGenerator.RefreshMesh(world, start, drawn, atlas);
            meshFiltersSolid[atlas] = Show(drawn.ToString(), mesh, assets.cubesMat[atlas], solid: true);
        }
        meshFilterWater = Show("water", WaterMesh(world, start, _geometryGenerator.Water), assets.waterAnimMat, solid: false);
        Show("lava", _geometryGenerator.RefreshMesh(world, start, CubeDrawTypes.lava, BlockType.LavaAtlas), assets.lavaMat, solid: false);
    }

    MeshRenderer? Show(string name, Mesh? mesh, Material material, bool solid)
    {
        if (mesh is null) return null;
        var renderer = new MeshRenderer { Mesh = mesh, Material = material };
        var shown = new SceneObject(name) { Layer = Layers.World, Parts = { renderer } };
        if (solid) shown.Add(new MeshCollider { Mesh = mesh });
        Object.Add(shown);
        return renderer;
    }
}
