namespace Vantor.Game.Tests;

public class NumberCodecTests
{
    static readonly char first = ServerScript.serverCodes[0], second = ServerScript.serverCodes[1], last = ServerScript.serverCodes[63];

    [Fact]
    public void Numbers_fill_their_width()
    {
        Assert.Equal(64, ServerScript.serverCodes.Distinct().Count());
        Assert.Equal($"{first}{first}", ServerScript.GetServerCode(0, 2));
        Assert.Equal($"{second}{first}", ServerScript.GetServerCode(64, 0));
        Assert.Equal($"{last}{last}", ServerScript.GetServerCode(4095, 2));
        Assert.Equal(3, ServerScript.GetServerCode(4096, 2).Length);
    }

    [Fact]
    public void Several_stand_in_one_text()
    {
        var text = ServerScript.GetServerCode([5, -1, 70], 2);
        Assert.Equal("%%", text[2..4]);
        Assert.Equal([5, -1, 70], ServerScript.DecodeServerCode(text, 2));
        Assert.Equal(4096, ServerScript.DecodeServerCode(ServerScript.GetServerCode(4096, 5)));
    }
}
