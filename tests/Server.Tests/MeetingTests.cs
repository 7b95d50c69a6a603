using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Server.Tests;

/// <summary>Whole games that find each other on one server, and go on when the one that decides is gone.</summary>
[Collection(nameof(MeetingTests))]
public sealed class MeetingTests() : Meeting(ServerOptions.Tables)
{
    void Kill(SeparateGame client)
    {
        clients.Remove(client);
        client.Dispose();
    }

    SeparateGame Master => clients.Single(static client => client.Ask(WholeClient.IsMaster));

    [Fact]
    public void Three_who_press_play_together_meet_and_fight_even_if_the_master_is_killed_in_the_lobby_and_the_next_one_while_he_loads()
    {
        for (var left = 3; left > 0; left--) Start().Do(WholeClient.WaitForever);
        foreach (var client in clients) client.Do(WholeClient.Play, (int)GameType.teams);
        Until(() => clients.TrueForAll(static client => client.Ask(WholeClient.People) == 3));
        Kill(Master);
        Until(() => clients.TrueForAll(static client => client.Ask(WholeClient.People) == 2) && clients.Exists(static client => client.Ask(WholeClient.IsMaster)));
        Until(() => Master.Ask(WholeClient.EndCountdown));
        Until(() => Master.Ask(WholeClient.Place) == "loading");
        Kill(Master);
        const int seats = 10, keptForTheKilled = 2;
        Until(() => clients[0].Ask(WholeClient.Place) == "game" && clients[0].Ask(WholeClient.Avatars) >= seats - keptForTheKilled);
    }

    [Fact]
    public void Who_comes_later_joins_the_battle_that_runs_and_takes_the_place_of_a_bot()
    {
        var (first, late) = (Start(), Start());
        first.Do(WholeClient.WaitForNobody);
        first.Do(WholeClient.Play, (int)GameType.shooter);
        Until(() => first.Ask(WholeClient.Place) == "game" && first.Ask(WholeClient.Avatars) == 11);
        first.Do(static () => Zolt.BCS!.gameEndTime -= 100);                     // it has been going on for long

        late.Do(WholeClient.Play, (int)GameType.shooter);
        Until(() => late.Ask(WholeClient.Place) == "game");
        var asked = first.Ask(WholeClient.SecondsLeft);
        Until(() => !late.Ask(static () => Zolt.BCS!.NO.IsAsking));
        Assert.InRange(late.Ask(WholeClient.SecondsLeft), first.Ask(WholeClient.SecondsLeft) - 1, asked);           // the answer may have taken its time
        Until(() => clients.TrueForAll(static client => client.Ask(WholeClient.People) == 2 && client.Ask(WholeClient.Avatars) == 11));
    }

    /// <summary>One finds the other by his number; then they meet in a room from the list, and in one that knows who was invited.</summary>
    [Fact]
    public void Friends_meet_in_each_others_rooms()
    {
        Start();
        Start();
        var (cat, dog) = (clients[0], clients[1]);
        foreach (var (client, name) in ((SeparateGame, string)[])[(cat, "Cat"), (dog, "Dog")])
        {
            client.Do(static name =>
            {
                Scenes.First<NameDialog>()!.nickname.Value = name;
                Runtime.Frame(0.02f);
                Scenes.First<NameDialog>()!.onApply();
            }, name);
            Until(() => client.Ask(static () => ModalPanel.currentDialog is null));
        }
        cat.Do(static number =>
        {
            var friends = TeskMenu.OpenTab<FriendsMenu>(FriendsMenu.PageName)!;
            friends.otherLabel.Value = number;
            friends.onSendReq();
        }, dog.Ask(static () => $"{Zolt.GPS!.playerId:x}"));
        Until(() => cat.Ask(static () => Zolt.OH!.friends.Count) == 1);
        dog.Do(static () => Zolt.OH!.AskForFriends());
        Until(() => dog.Ask(static () => Zolt.OH!.friends.Exists(static friend => friend.name == "Cat")));
        dog.Do(static () =>
        {
            TeskMenu.OpenTab<FriendsMenu>(FriendsMenu.PageName)!.toggles[1].Value = true;
            Scenes.First<UIFriendsItem>()!.onApply();
        });

        dog.Do(static () => TeskMenu.OpenTab<OnlineMenu>(OnlineMenu.PageName)!.onCreateServer());
        dog.Do(static () => Scenes.First<NewServerDialog>()!.onCreateClick());
        Until(() => dog.Ask(WholeClient.Place) == "Lobby");
        Until(() => cat.Ask(static () =>
        {
            if (Time.Frame % 50 == 0) Zolt.OH!.AskForFriends();
            return Zolt.OH!.friends[0].friendType == FriendRecord.Friend;
        }));
        cat.Do(static () => TeskMenu.OpenTab(FriendsLobbyMenu.PageName));
        Until(() => cat.Ask(static () => Scenes.First<RoomItem>()?.title.Text) == "Dog");
        cat.Do(static () => Scenes.First<RoomItem>()!.Object.Send("OnClick"));
        Until(() => cat.Ask(WholeClient.Place) == "Lobby" && dog.Ask(WholeClient.People) == 2);
        cat.Do(static () => Scenes.First<PrivateRoomMenu>()!.onBack());
        Until(() => cat.Ask(WholeClient.Place) == "MainMenu" && dog.Ask(WholeClient.People) == 1);

        dog.Do(static () => Scenes.First<PrivateRoomMenu>()!.onInvite());
        dog.Do(static () =>
        {
            Scenes.First<InviteItem>()!.onItemClick();
            Scenes.First<InviteOnlineDialog>()!.onInviteButtonClick();
        });
        Until(() => cat.Ask(static () => ModalPanel.currentDialog?.Object.Name) == "dialog_message");
        cat.Do(static () => Scenes.First<MessageBox>()!.buttons[1].Object.Send("OnClick"));
        Until(() => dog.Ask(WholeClient.People) == 2);
        dog.Do(static () => Scenes.First<PrivateRoomMenu>()!.onBack());          // nobody invites himself
        Until(() => dog.Ask(static () => OnlineManager.instance is { rooms: [{ isOpen: true }] }));
        Assert.False(dog.Ask(static () => OnlineManager.instance!.rooms[0].invited));

        Until(() => cat.Ask(WholeClient.IsMaster));
        cat.Do(static () => Scenes.First<PrivateRoomMenu>()!.onInvite());            // into the room that the other one has made
        cat.Do(static () =>
        {
            Scenes.First<InviteItem>()!.onItemClick();
            Scenes.First<InviteOnlineDialog>()!.onInviteButtonClick();
        });
        Until(() => dog.Ask(static () => (ModalPanel.currentDialog?.Object.Get<MessageBox>()?.label.Text) == Localize.Format("ui_getinvite", "Cat")));
    }
}
