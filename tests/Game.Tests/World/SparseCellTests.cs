namespace Vantor.Game.Tests;

public class SparseCellTests
{
    [Fact]
    public void Each_cell_keeps_its_own_value()
    {
        var random = new Random(3);
        var (light, quads, bits) = (new LightData(40, 20, 33), new QuadData(40, 20, 33), new BitData(40, 20, 33));
        var expected = new Dictionary<(int X, int Y, int Z), byte>();
        for (var i = 0; i < 3000; i++)
        {
            var (x, y, z) = (random.Next(40), random.Next(20), random.Next(33));
            var value = (byte)random.Next(256);
            expected[(x, y, z)] = value;
            (light[x, y, z], quads[x, y, z], bits[x, y, z]) = (value, value, value > 127);
        }
        foreach (var ((x, y, z), value) in expected)
            Assert.Equal((value & 0xF0, value & 15, value > 127), (light[x, y, z], quads[x, y, z], bits[x, y, z]));
    }
}
