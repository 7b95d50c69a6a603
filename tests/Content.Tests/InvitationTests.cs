using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content.Tests;

/// <summary>Who is asked into a room, and who needn't know its password.</summary>
public sealed class InvitationTests : IDisposable
{
    const int Own = 1;

    readonly Relay relay = Relay.Start(new RelaySettings { Port = 0, Log = _ => { } });
    readonly ObjectsHolderScript application = new() { builtInMaps = BuiltInMaps.All() };

    public InvitationTests()
    {
        Runtime.Start(headless: true);
        GameContent.Register("Town");
        var catalogue = CatalogueContent.Build();
        var profile = ProfileContent.Build(catalogue);
        Scenes.Add(new SceneObject("managers") { Parts = { application, profile, catalogue } });
        Runtime.Frame(0.02f);
        profile.playerId = Own;
        Scenes.Load("MainMenu");
        Until(static () => TeskMenu.instance is not null);
    }

    public void Dispose()
    {
        relay.Dispose();
        Runtime.Stop();
    }

    static void Until(Func<bool> done) => Patience.Until(done, static () => Runtime.Frame(0.02f));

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

        static string Typed(TextInput field)
        {
            field.HasFocus = true;
            Until(() => field.HasFocus);
            Input.Feed.Type(typed);
            Runtime.Frame(0.02f);
            Assert.StartsWith(field.Value, typed);
            Assert.NotEmpty(field.Value);
            return field.Value;
        }
    }
}
