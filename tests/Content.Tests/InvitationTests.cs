using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>Who is asked into a room, and who needn't know its password.</summary>
public sealed class InvitationTests : AmongGuests
{
    const int Own = 1;

    readonly ObjectsHolderScript application = new() { builtInMaps = BuiltInMaps.All() };

    public InvitationTests()
    {
        GameContent.Register("Town");
        var catalogue = CatalogueContent.Build();
        var profile = ProfileContent.Build(catalogue);
        Scenes.Add(new SceneObject("managers") { Parts = { application, profile, catalogue } });
        Frame();
        profile.playerId = Own;
        Scenes.Load("MainMenu");
        Until(static () => TeskMenu.instance is not null);
    }

    /// <summary>Nobody knows the password of a squad: its host needs his own invitation when his link has broken.</summary>
    [Fact]
    public void Whoever_asks_one_more_friend_can_still_come_back_himself()
    {
        Connect($"{Own}");
        Until(static () => Net.Client.InLobby);
        OnlineManager.instance!.createSquad("Mira", GameType.teams, ["7", $"{Own}"]);
        Until(static () => Scenes.First<PrivateRoomMenu>() is { inviteButton.Active: true });
        application.friends.Add(new FriendRecord { id = 8, name = "Lena", friendType = FriendRecord.Friend });
        Scenes.First<PrivateRoomMenu>()!.inviteButton!.Part<Button>().Click();
        Until(static () => Scenes.First<InviteItem>() is not null);
        Scenes.First<InviteItem>()!.Object.Part<Button>().Click();
        Until(static () => Scenes.First<InviteOnlineDialog>()!.inviteButton.Active);
        Scenes.First<InviteOnlineDialog>()!.inviteButton.Part<Button>().Click();
        Until(static () => Invited.Contains("8"));
        Assert.Contains($"{Own}", Invited);
    }

    static IEnumerable<string> Invited => RoomPassword.Invited(Net.Client.Room!.Properties[RoomKeys.Password]);

    /// <summary>The next room is one to play in.</summary>
    [Fact]
    public void Who_makes_a_room_to_watch_watches_there_alone()
    {
        Connect($"{Own}");
        foreach (var watches in (bool[])[true, false])
        {
            Until(static () => Net.Client.InLobby && OnlineManager.instance is not null);
            OnlineManager.instance!.createPrivate("Mira", GameType.teams, "", watches, []);
            Until(static () => Scenes.First<PrivateRoomMenu>() is { inviteButton: not null } && Net.Client.InRoom);
            Assert.Equal((watches, watches), (RoomPlayers.Watches(Net.Client.LocalPlayer), Net.Client.LocalPlayer.Properties.ContainsKey(RoomKeys.Spectator)));
            Scenes.First<PrivateRoomMenu>()!.onBack();
            Until(static () => Scenes.Current == "MainMenu");
        }
    }

    /// <summary>A field that takes more letters than the other one would take another word.</summary>
    [Fact]
    public void A_long_password_opens_the_room_that_was_made_with_it()
    {
        const string typed = "the quick cat and the slow dog";
        TeskMenu.OpenTab<OnlineMenu>(OnlineMenu.PageName)!.onCreateServer();
        Until(static () => Scenes.First<NewServerDialog>() is not null);
        var maker = Scenes.First<NewServerDialog>()!;
        maker.privateToggle.Value = true;
        var set = Typed(maker.password);
        maker.Object.Part<ModalChild>().OnEscape();
        OnlineManager.ShowPasswordRequest(new());
        Until(static () => Scenes.First<PasswordDialog>() is not null);
        Assert.Equal(set, Typed(Scenes.First<PasswordDialog>()!.input));

        string Typed(TextInput field)
        {
            field.HasFocus = true;
            Until(() => field.HasFocus);
            Input.Feed.Type(typed);
            Frame();
            Assert.StartsWith(field.Value, typed);
            Assert.NotEmpty(field.Value);
            return field.Value;
        }
    }
}
