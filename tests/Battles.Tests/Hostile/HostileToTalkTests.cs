using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>What others hear, and what he makes them say.</summary>
public sealed class HostileToTalkTests : HostileBattle
{
    /// <summary>He comes and goes, and speaks through one new avatar after the other.</summary>
    [Fact]
    public void Nobody_drowns_what_others_say()
    {
        var friend = Meet("2", "friend");
        Honest.Do(BattleClient.OpenHud);
        var avatar = friend.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId;
        var foe = Join("3", "foe");
        for (var i = 0; i < 6; i++) ComeAndTalk(foe);
        friend.Say(avatar, "_ChatMessage", "friend: hello");
        Until(() => Honest.Ask(BattleClient.Chat).Contains("hello"));
        for (var i = 0; i < 6; i++) ComeAndTalk(foe);
        UntilHeard(foe);
        Assert.Contains("hello", Honest.Ask(BattleClient.Chat));
    }

    /// <summary>He lets so much time pass between his visits that he may speak in each of them.</summary>
    [Fact]
    public void Nobody_drowns_it_with_patience_either()
    {
        Enter(GameType.none, BattleSeconds);
        Honest.Do(BattleClient.OpenHud);
        var (friend, foe) = (Join("2", "friend"), Join("3", "foe"));
        var avatar = friend.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId;
        for (var i = 0; i < 3; i++) Visit();
        friend.Say(avatar, "_ChatMessage", "friend: hello");
        Until(() => Honest.Ask(BattleClient.Chat).Contains("hello"));
        for (var i = 0; i < 3; i++) Visit();
        Assert.Contains("hello", Honest.Ask(BattleClient.Chat));

        void Visit()
        {
            ComeAndTalk(foe);
            Frames(3);
        }
    }

    /// <summary>The chat shows few lines, and what one says may need several of them.</summary>
    [Theory]
    [InlineData("no "), InlineData("WW")]
    public void Nobody_drowns_it_with_long_lines(string word)
    {
        Enter(GameType.none, BattleSeconds);
        Honest.Do(BattleClient.OpenHud);
        var (friend, foe) = (Join("2", "friend"), Join("3", "foe"));
        var (avatar, mouth) = (friend.Client.Instantiate(Avatar, default, Quaternion.Identity)!.ViewId, foe.Client.Instantiate(Avatar, default, Quaternion.Identity)!.ViewId);
        friend.Say(avatar, "_ChatMessage", "friend: hello");
        Until(() => Honest.Ask(BattleClient.Chat).Contains("hello"));
        Drone();
        Until(() => Honest.Ask(BattleClient.Chat).Contains(word + word));
        Assert.Contains("hello", Honest.Ask(BattleClient.Chat));

        for (var i = 0; i < 3; i++) Drone();             // one after the other, as often as anybody may speak
        friend.Say(avatar, "_ChatMessage", "friend: is he gone?");
        Until(() => Honest.Ask(BattleClient.Chat).Contains("gone"));
        for (var i = 0; i < 3; i++) Drone();
        Assert.Contains("gone", Honest.Ask(BattleClient.Chat));

        void Drone()
        {
            foe.Say(mouth, "_ChatMessage", $"foe: {string.Concat(Enumerable.Repeat(word, 1000))}");
            Frames(2.2f);
        }
    }

    /// <summary>He has made the room, and wants nobody to learn the others' accounts: all would have one share together.</summary>
    [Fact]
    public void No_room_gives_all_players_one_share_of_it()
    {
        var foe = new Intruder(time, "2", "foe") { OwnRoom = BattleClient.RoomFor((int)GameType.none), Options = BattleClient.Options with { PublishUserIds = false } };
        intruders.Add(foe);
        Until(() => foe.Client.InRoom);
        Enter(GameType.none, BattleSeconds);
        Honest.Do(BattleClient.OpenHud);
        var friend = Join("3", "friend");
        var (avatar, mouth) = (friend.Client.Instantiate(Avatar, default, Quaternion.Identity)!.ViewId, foe.Client.Instantiate(Avatar, default, Quaternion.Identity)!.ViewId);
        Assert.DoesNotContain("no", Honest.Ask(BattleClient.Chat));
        for (var line = 0; line < 5; line++) foe.Say(mouth, "_ChatMessage", "foe: no");
        UntilHeard(foe);
        friend.Say(avatar, "_ChatMessage", "friend: hello");
        Frames(0.5f);
        Assert.Contains("hello", Honest.Ask(BattleClient.Chat));
    }

    void ComeAndTalk(Intruder foe)
    {
        ComeAgain(foe);
        var mouth = foe.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId;
        for (var line = 0; line < 3; line++) foe.Say(mouth, "_ChatMessage", "foe: no");
    }

    /// <summary>Whoever answers them all is thrown out for talking too much.</summary>
    [Theory]
    [InlineData("_SendMeGameParams", 1, 4)]
    [InlineData("_RequestToRespawnMonster", 0, 0, 1), InlineData("_RequestToRespawnTransport", 0, 0, 1)]
    public void Questions_without_end_get_an_answer_a_second(string question, int least, int most, params object[] about)
    {
        var foe = Meet("2", "foe");
        var answers = 0;
        foe.Client.EventRaised += raised => answers += raised.Code == NetworkObject.RPCEVENT ? 1 : 0;
        for (var i = 0; i < 1000; i++) foe.Call(question, about);
        Frames(3);
        Assert.InRange(answers, least, most);
    }

    static int refusals;

    /// <summary>The honest player still reads the last page.</summary>
    [Fact]
    public void Questions_after_the_end_fill_nobodys_log()
    {
        var foe = Meet("2", "foe");
        Honest.Do(static () =>
        {
            refusals = 0;
            Log.Written += static (line, _) => refusals += line.Contains("the battle is over") ? 1 : 0;
            Zolt.BCS!.EndGame(EndGameType.win);
        });
        for (var i = 0; i < 1000; i++) foe.Call("_SendMeGameParams");
        UntilHeard(foe);
        Assert.InRange(Honest.Ask(static () => refusals), 1, 10);
    }

    /// <summary>He leaves after each question, and is a new player as he asks the next.</summary>
    [Fact]
    public void Nor_does_who_comes_anew_for_each_question_get_more()
    {
        var foe = Meet("2", "foe");
        var answers = 0;
        foe.Client.EventRaised += raised => answers += Intruder.IsCall(raised, "_SendGameParams_Teams") ? 1 : 0;
        for (var visit = 1; visit <= 8; visit++)
        {
            ComeAgain(foe);
            foe.Call("_SendMeGameParams");
            foe.Client.Room?.Write($"said{visit}", true);
            Until(() => Honest.Ask(BattleClient.Told) == visit);
            Honest.Do(BattleClient.Confirm, visit);              // it comes behind the answer
            Until(() => foe.Client.Room?.TryGet("heard", out int last) == true && last == visit);
        }
        Assert.InRange(answers, 1, 3);
    }

    /// <summary>Between two rounds nobody is answered. His questions from before he left must not use up the answer that he waits for.</summary>
    [Fact]
    public void Who_comes_again_between_two_rounds_is_answered_in_the_next()
    {
        Enter(GameType.bomb, BattleSeconds);
        var guest = Join("2", "guest");
        var answers = 0;
        guest.Client.EventRaised += raised => answers += Intruder.IsCall(raised, "_SendGameParams_Teams") ? 1 : 0;
        Honest.Do(BombClient.Pause);
        guest.Call("_SendMeGameParams");
        ComeAgain(guest);
        guest.Call("_SendMeGameParams");
        UntilHeard(guest);
        Assert.Equal((true, 0), (Honest.Ask(BombClient.IsPause), answers));
        Until(() => !Honest.Ask(BombClient.IsPause));
        Frames(0.5f);
        Assert.Equal(1, answers);
    }

    /// <summary>
    /// Only the client that runs a turret says that it is destroyed, or one shot would make all others talk until they are thrown out.
    /// </summary>
    [Fact]
    public void Hits_on_a_turret_make_nobody_talk_but_its_owner()
    {
        var foe = Meet("2", "foe");
        var turret = foe.Client.Instantiate("Turret", new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId;
        for (var i = 0; i < 100; i++) foe.Say(turret, "_ApplyDamage", short.MaxValue);
        UntilHeard(foe);
        Honest.Do(BattleClient.Fall);                                // what he says now comes behind the rest
        Until(() => foe.Heard.Contains("_Die"));
        Assert.Single(foe.Heard, "_Die");
    }
}
