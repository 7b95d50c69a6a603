using Vantor.Game;

namespace Vantor.Content.Tests;

public class BlockTests
{
    [Fact]
    public void Every_block_shows_tiles_that_are_drawn_in_an_atlas_of_its_kind()
    {
        Assert.Equal(Blocks.All.Length, Blocks.All.DistinctBy(block => block.Type).Count());
        Assert.All(Blocks.All, block =>
        {
            var isClear = block.Type is >= 64 and <= 74;
            Assert.Equal(isClear, block.Atlas == BlockAssets.TransparentAtlas);
            Assert.True(isClear || block.Type is (>= 1 and <= 95) or (>= 130 and <= 153) or BlockType.Embers, $"{block.Name} has a number that is never drawn");
            int[] tiles = block.Tile >= 0 ? [block.Tile] : [.. Enumerable.Range(0, 3).Select(side => WorldCubes.cubesSidesTex[-block.Tile, side])];
            Assert.All(tiles, tile => Assert.Contains(tile, BlockTiles.Of(block.Atlas)));
        });
    }
}
