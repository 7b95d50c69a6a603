using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

/// <summary>What the server refuses, because another machine of the player has had it.</summary>
public sealed class FreeGiftTests : IDisposable
{
    readonly SampleServer game = new();

    public FreeGiftTests()
    {
        FastInventarCnt[] gifts = [.. Enumerable.Range(1, 5).Select(static count => new FastInventarCnt(InventarType.items, 0, count))];
        game.Profile.rewardConfig = new(gifts, gifts);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("4", 3, 3)]
    [InlineData("none", 5, 0)]
    public void A_ladder_goes_on_where_the_other_machine_has_left_it(string due, int next, int count)
    {
        game.Reply = form => form["cs"] == due ? "1" : "0";
        (int Next, FastInventarCnt? Gift)? answer = null;
        VideoLadder.Take(0, (step, gift) => answer = (step, gift));
        ContentServer.Until(() => answer is not null);
        Assert.Equal((next, count), (answer!.Value.Next, answer.Value.Gift?.cnt ?? 0));
    }

    /// <summary>Turning the machine's clock brings nothing: the day is the server's.</summary>
    [Theory]
    [InlineData("3i0", 4)]
    [InlineData("", 3)]
    public void The_days_gift_is_offered_once_given_or_not(string answer, int next)
    {
        Prefs.Set("rof.step", 3);
        game.Server.SyncTime(20_000 * 86_400);
        game.Reply = _ => answer;
        var (free, video) = (Kit.Button("free", "", 0, 0), Kit.Button("video", "", 0, 0));
        var picture = Kit.At("picture", 0, 0).With(new Picture(), new EntryPicture());
        var cell = new RevardedOrFreeStaff { icoTx = picture.Part<EntryPicture>(), nameLabel = new(), countLabel = new(), comeBackLaterLabel = Kit.Text("later", "", 0, 0).Part<Label>(), takeFreeButton = free, takeVideoButton = video };
        Scenes.Add(new SceneObject("shop") { Parts = { cell, free, video, picture } });
        Runtime.Frame(0.02f);
        Assert.True(free.ActiveSelf);
        cell.onFreeClick();
        ContentServer.Until(() => !free.ActiveSelf);
        Assert.False(RevardedOrFreeStaff.hasFree);
        Assert.Equal(next, Prefs.Int("rof.step"));
        game.Server.SyncTime(20_001 * 86_400);
        Assert.True(RevardedOrFreeStaff.hasFree);
    }
}
