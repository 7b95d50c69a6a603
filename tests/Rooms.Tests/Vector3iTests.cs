using System.Numerics;

namespace Vantor.Rooms.Tests;

public class Vector3iTests
{
    [Fact]
    public void A_position_keeps_eight_fraction_bits_in_six_bytes()
    {
        var packed = new Vector3i(new Vector3(12.5f, 64, 255.99609375f));
        Assert.Equal((3200, 16384, 65535), (packed.x, packed.y, packed.z));
        var bytes = new byte[Vector3i.Size];
        packed.Write(bytes);
        Assert.Equal([0x80, 0x00, 0xFF, 0x0C, 0x40, 0xFF], bytes);
        Assert.Equal(new Vector3(12.5f, 64, 255.99609375f), Vector3i.Read(bytes));

        var rounded = new Vector3i(new Vector3(1.999f, -0.5f, 256));
        Assert.Equal((511, 65408, 0), (rounded.x, rounded.y, rounded.z));
    }
}
