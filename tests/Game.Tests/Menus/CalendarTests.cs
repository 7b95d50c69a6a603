using Vantor.Content;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

public sealed class CalendarTests : IDisposable
{
    readonly SampleServer game = new();

    public void Dispose() => game.Dispose();

    static ItemStruct Money => new() { typeItem = InventarType.money, count = 50 };

    int TimesAsked => game.Asked.Count(form => form["requestCode"] == $"{(int)ServerRequestCode.CollectDaily}");

    void OpenMenu(int taken, bool isVip)
    {
        var profile = game.Profile;
        (profile.playerName, profile.bonusDay, profile.bonusCollected) = ("Otto", 32, taken);
        profile.vipEnd = isVip ? double.MaxValue : 0;
        profile.seasonItems = [new SeasonConfigObj { days = [.. Enumerable.Range(0, 30).Select(day => new SeasonConfigObj.DailyParamsObj(day, Money, Money))] }];
        game.AnswerText([.. Enumerable.Repeat("0^1^$0;50", 10)]);
        GameContent.Register("Town");
        Scenes.Load("MainMenu");
        Frames(2);
        TeskMenu.OpenTab("daily_menu");
        Frames(2);
    }

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Runtime.Frame(0.02f);
    }

    [Theory]
    [InlineData(0, false, true)]
    [InlineData(0, true, true)]
    [InlineData(1, false, false)]
    [InlineData(1, true, true)]            // the second gift of a player who became VIP after the first
    [InlineData(3, false, false)]
    [InlineData(3, true, false)]
    public void The_gift_is_asked_for_once_whether_it_is_taken_or_forgotten(int taken, bool isVip, bool isOffered)
    {
        OpenMenu(taken, isVip);
        var menu = Scenes.First<DailyBonusMenu>()!;
        Assert.Equal(isOffered, menu.button.Active);
        Assert.Equal(1, Scenes.All<DailyItem>().Count(day => day.current.ActiveSelf && day.labelDay.Text.EndsWith(" 2")));
        Assert.All(Scenes.All<DailyItem>(), day => Assert.Equal(isVip, !day.vip.lockedVIP!.ActiveSelf));
        if (isOffered)
        {
            menu.button.Get<Button>()!.Click();
            menu.button.Get<Button>()!.Click();
        }
        TeskMenu.CloseTab("daily_menu");
        var inTheEnd = isVip ? 3 : Math.Max(1, taken);
        ContentServer.Until(() => game.Profile.bonusCollected == inTheEnd && !game.Server.waitingForAnswer);
        Assert.Equal(isOffered ? 1 : 0, TimesAsked);
    }

    [Fact]
    public void A_forgotten_gift_comes_on_closing_but_not_while_the_scene_ends()
    {
        OpenMenu(0, false);
        Scenes.Load("Empty");
        Frames(3);
        Assert.Equal((0, 0), (TimesAsked, game.Profile.bonusCollected));
        Scenes.Load("MainMenu");
        Frames(3);
        Assert.Equal("daily_menu", TeskMenu.instance?.head.currentTab?.Name);
        TeskMenu.instance?.head.OnHomeClick();
        ContentServer.Until(() => game.Profile.bonusCollected == 1);
        Assert.Equal(1, TimesAsked);
    }
}
