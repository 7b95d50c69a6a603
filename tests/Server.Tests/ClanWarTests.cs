using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Server.Tests;

/// <summary>Two clans meet from their menus, fight, and are worth more and less afterwards.</summary>
[Collection(nameof(ClanWarTests))]
public sealed class ClanWarTests() : Meeting(ServerOptions.Tables with { ClanPrice = 1, ClanLevel = 1 })
{
    private protected override string State(SeparateGame client) => $"{base.State(client)}; {client.Ask(Shown)}";

    void FoundClans()
    {
        string[] names = ["Wolves", "Bears"];
        foreach (var name in names) Start().Do(Found, name);
        Until(() => clients.TrueForAll(static client => client.Ask(Rating) == 1000));
        foreach (var client in clients)
        {
            client.Do(LookForFoes);
            Until(() => client.Ask(ChooseFoe));
        }
        Until(() => clients.TrueForAll(static client => client.Ask(CanDeclare)));
    }

    [Fact]
    public void Whose_foes_do_not_come_is_led_back_and_has_lost_nothing()
    {
        FoundClans();
        var wolf = clients[0];
        wolf.Do(Declare);
        Until(() => wolf.Ask(WholeClient.Place) == "game");
        wolf.Do(WaitLong);
        Until(() => wolf.Ask(WholeClient.Place) == "MainMenu");
        Assert.Equal("", wolf.Ask(Result));
        wolf.Do(OpenClan);
        Until(() => wolf.Ask(Shown).Contains(MyClanMenu.PageName));
        Assert.Equal(1000, wolf.Ask(Rating));
    }

    /// <summary>Of his own clan only they are called whom he ticks, of the other one all.</summary>
    [Fact]
    public void Who_goes_to_war_chooses_whom_he_takes_along()
    {
        FoundClans();
        var wolf = clients[0];
        foreach (var _ in (int[])[1, 2])
        {
            var mate = Start();
            mate.Do(Join, wolf.Ask(static () => Profile.clan!.id));
            Until(() => mate.Ask(Rating) == 1000);
        }
        wolf.Do(static () => Profile.clanWarConfig = Profile.clanWarConfig with { teamMinCount = 2 });
        wolf.Do(LookAtOwnClan);
        Until(() => wolf.Ask(static () => Profile.clan is { members.Length: 3 }));
        wolf.Do(Declare);
        Until(() => wolf.Ask(static () => ModalPanel.currentDialog?.Object.Name) == InviteOnlineDialog.ForClanWar);
        wolf.Do(TakeOneAlong);
        Until(() => wolf.Ask(WholeClient.Place) == "game");
        Assert.Equal(3, wolf.Ask(static () => RoomPassword.Invited(Net.Client.Room!.Properties[RoomKeys.Password]).Count()));       // both and himself
    }

    /// <summary>His room bears the title of their war and a password that nobody knows.</summary>
    [Fact]
    public void A_stranger_keeps_no_clan_from_its_war()
    {
        FoundClans();
        var (wolf, stranger) = (clients[0], Start());
        var tags = clients.Take(2).OrderBy(static client => client.Ask(static () => Profile.clanId)).Select(static client => client.Ask(static () => Profile.clan!.shortName));
        stranger.Do(MakeLockedRoom, string.Join(OnlineManager.BetweenTags, tags).ToUpperInvariant());
        Until(() => wolf.Ask(static () => Net.Client.Rooms.Count) == 1);
        wolf.Do(Declare);
        Until(() => wolf.Ask(static () => Profile.MessagesStrs.Exists(static said => said.message == Localize.T("ui_password_wrong"))));
        wolf.Do(Declare);
        Until(() => wolf.Ask(WholeClient.Place) == "game");
    }

    [Fact]
    public void Two_clans_fight_a_war_to_its_end()
    {
        FoundClans();
        foreach (var client in clients) client.Do(Declare);                      // at once, and yet they meet in one room
        Until(() => clients.TrueForAll(static client => client.Ask(WholeClient.Place) == "game" && client.Ask(WholeClient.Avatars) == 2));
        Until(() => clients.TrueForAll(static client => client.Ask(Clock) > 0));
        Assert.Equal([0, 1], clients.Select(static client => client.Ask(Side)).Order());
        clients[0].Do(Score);
        Until(() => clients.TrueForAll(static client => client.Ask(WholeClient.Place) == "end"));
        Assert.Equal(["1015 15", "985 -15"], clients.Select(static client => client.Ask(Result)));
        foreach (var client in clients) client.Do(Leave);
        Until(() => clients.TrueForAll(static client => client.Ask(WholeClient.Place) == "MainMenu"));
        foreach (var client in clients) client.Do(OpenClan);
        Until(() => clients.Select(static client => client.Ask(Rating)).SequenceEqual([1015, 985]));
    }

    // ---- what each of them does ----

    static GameParamsScript Profile => Zolt.GPS ?? throw new InvalidOperationException("The game has no profile.");

    /// <summary>A war begins with one of each side, at any time, and is short. The clocks of the two are apart.</summary>
    static void Found(string name)
    {
        Zolt.SS!.serverTime += 100 * name.Length;
        Profile.clanWarConfig = new ClanWarConfig(teamMinCount: 1, warmupTime: 60, LoopMinutes: 10, BattleMinutes: 10);
        Profile.gameTypeConfig = [.. Profile.gameTypeConfig.Select(static mode => mode with { gameMaxTime = 15 })];
        TeskMenu.OpenTab<FindClanMenu>(FindClanMenu.PageName)?.createClan(new ClanInfo { name = name, shortName = name[..3], clanType = ClanInfo.OpenToAll });
    }

    /// <summary>The names of the shown page and of the dialog before it.</summary>
    static string Shown() => $"{Profile.clan?.name} {Profile.clan?.rating}, {TeskMenu.instance?.head.currentTab?.Name}, {ModalPanel.currentDialog?.Object.Name}";

    static void Join(int clan) => Profile.Request((int)ServerRequestCode.ClanJoin, new() { ["cid"] = $"{clan}" }, static _ => LookAtOwnClan());
    static void LookAtOwnClan() => Clans.Refresh(static answer => Clans.TakeOwn(answer), force: true);

    static void TakeOneAlong()
    {
        Scenes.First<InviteItem>()!.onItemClick();
        Scenes.First<InviteOnlineDialog>()!.onInviteButtonClick();
    }

    static int Rating() => Profile.clan?.rating ?? 0;
    static void LookForFoes() => TeskMenu.OpenTab<MyClanMenu>(MyClanMenu.PageName)?.onOpenWar();

    static bool ChooseFoe()
    {
        if (Array.Find([.. TeskMenu.instance!.head.currentTab!.AllBelow<ClanItem>()], static item => item.info != Profile.clan) is not { } foe) return false;
        foe.Object.Get<Button>()?.Click();
        return true;
    }

    static Button? War => TeskMenu.instance?.head.currentTab?.Get<ClanMenu>()?.warButton;

    static bool CanDeclare() => War is { Object.Active: true };

    static void Declare()
    {
        War?.Click();
        TeskUI.FindDialog<ClanWarDialog>(ClanWarDialog.ObjectName).onBtn();
    }

    static void MakeLockedRoom(string title) => OnlineManager.instance!.createRoom(new()
    {
        name = OnlineManager.encodeRoomName(title, GameType.clanwar, SubGameType.auto), gameType = GameType.clanwar, roomMapNumber = 0, roomPassword = "x",
    }, offline: false);

    /// <summary>Runs once the war has begun.</summary>
    static int Clock() => Zolt.BCS is { hud.timer.label.Text: not "---" } battle ? battle.SecondsLeft : 0;

    static void WaitLong() => Zolt.BCS!.gameStartTime -= 200;
    static int Side() => Zolt.BCS?.ps?.team ?? -1;
    static void Score() => Zolt.BCS?.NO.ChangeTeamScore(1, Side());
    static string Result() => Zolt.OH?.tempMap?.endGameStats is { customProps: { } result } ? string.Join(' ', result) : "";
    static void Leave() => Zolt.BCS?.ExitGame();
    static void OpenClan() => MainMenu.OpenClanMenu();
}
