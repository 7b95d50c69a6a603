using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

public sealed class SpeakingTests : AmongBots
{
    /// <summary>One Return opens the line, the next one sends it, and neither does both.</summary>
    [Fact]
    public void The_living_and_the_dead_speak_to_all_or_to_their_side()
    {
        BattleClient.EnterAlone(GameType.teams, 2);
        Scenes.LoadBeside("HUDMob");
        Play(1);
        BattleClient.Protect();
        var (battle, chat) = (Zolt.BCS!, Zolt.BCS!.hud!.chat);
        Say(Key.Return, "hello");
        Say(Key.T, "only us");
        battle.ps!.Die(DamageMessage.NoKiller, 0, false, (short)WeaponType.Melee, 0);
        Play(0.1f);
        Say(Key.Return, "ouch");
        Assert.EndsWith("hello", Spoken(0));
        Assert.Contains("[Team]", Spoken(1));
        Assert.EndsWith("(RIP): ouch", Spoken(2));

        void Say(Key key, string text)
        {
            Input.Feed.Tap(key);
            Play(0.1f);
            Assert.True(chat.isChat);
            Input.Feed.Type(text);
            Play(0.1f);
            Input.Feed.Tap(Key.Return);
            Play(0.1f);
            Assert.False(chat.isChat);
        }

        string Spoken(int line) => chat.textLabel.Text.Split('\n').Where(static words => words.Contains(": ")).ElementAt(line);
    }
}
