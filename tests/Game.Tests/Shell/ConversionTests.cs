using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>Values of unknown quality, as servers and rooms send them.</summary>
public class ConversionTests
{
    [Theory]
    [InlineData("12.9", 12)]
    [InlineData("-3.7", -3)]
    [InlineData("1,000.5", 1000)]
    [InlineData(" 42 ", 42)]
    [InlineData("2147483648", 5)]
    [InlineData("99999999999.5", 5)]
    [InlineData("abc", 5)]
    [InlineData("", 5)]
    [InlineData(null, 5)]
    public void Whole_numbers(string? text, int number) => Assert.Equal(number, TryConvert.ToInt32(text, 5));

    [Fact]
    public void Other_numbers()
    {
        Assert.Equal(15f, TryConvert.ToFloat("1,5"));                    // a comma groups digits, in every language
        Assert.Equal(0.25, TryConvert.ToDouble("2.5e-1"));
        Assert.Equal("0.5", TryConvert.ToString(0.5));
        Assert.Equal(9_000_000_000, TryConvert.ToLong("9000000000"));
        Assert.Equal([255, 16, -1, 7], new[] { "ff", "0x10", "FFFFFFFF", "xyz" }.Select(text => TryConvert.HexToInt32(text, 7)));
        Assert.Equal([3, 3, 0, 0, 0], new object?[] { 3, 3.9f, 3L, 3.9, null }.Select(TryConvert.ToInt32));
        Assert.Equal(-2, TryConvert.ToInt16(0x1FFFE));
    }

    [Fact]
    public void Lists_and_times()
    {
        Runtime.Start(headless: true);
        Assert.Equal([new(1, 2), new(3, 4)], DataUtils.StringToKwp("1;2;3;4"));
        Assert.Throws<FormatException>(() => DataUtils.StringToKwp("1;2;3"));
        Assert.Equal(73, DataUtils.IntParseFast("a7:3"));
        Assert.Equal([Expiry.ForGood, 600, 100], new[] { Expiry.ForGood, 500, 0 }.Select(expiry => DataUtils.TimeAdd(expiry, 100)));
        Assert.Equal([0, 3, 2, -2], new int[][] { [], [5, 1, 3], [4, 1, 3, 2], [-3, -2] }.Select(DataUtils.Median));
        Assert.True(DataUtils.IsEqual(new[] { 1, 2 }, new[] { 1, 2 }));
        Assert.False(DataUtils.IsEqual(new[] { 1, 2 }, new[] { 1, 2, 3 }));
        (int[]?, int[]?)[] pairs = [([1, 2], [1, 2]), ([1, 2], [1]), (null, [1]), (null, null)];
        Assert.Equal([true, false, false, true], pairs.Select(pair => DataUtils.ArraysEqual(pair.Item1, pair.Item2)));
        Assert.Equal("1;2;3", new[] { 1, 2, 3 }.Implode(";"));
        Assert.Equal(["Long…", "Longer"], new[] { 4, 7 }.Select(length => "Longer".TruncateLongString(length, "…")));
        Assert.Equal("Привет", AuxFunc.Unzip(AuxFunc.Zip("Привет")));
    }

    /// <summary>All clients of a room must come to the same order.</summary>
    [Theory]
    [InlineData("ab", 0, "ba")]
    [InlineData("ab", 1, "ab")]
    [InlineData("abc", 1, "cab")]
    [InlineData("a", 7, "a")]
    public void A_code_gives_an_order(string letters, uint code, string order) =>
        Assert.Equal(order, new string(letters.ToCharArray().ShuffleCode(code)));

    [Fact]
    public void Who_joins_goes_to_the_smaller_team()
    {
        var joined = new int[4];
        for (var i = 0; i < 4000; i++) joined[AuxFunc.RandomSelectWithChance([3, 1, 0, 0])]++;
        Assert.Equal((0, 0), (joined[2], joined[3]));
        Assert.InRange(joined[1] / (float)joined[0], 2.4f, 3.8f);
        Assert.Equal(0, AuxFunc.RandomSelectWithChance([0, 0, 0, 0]));
    }
}
