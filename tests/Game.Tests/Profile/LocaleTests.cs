using System.Globalization;
using System.Text;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>Languages that come with the program and those that are fetched.</summary>
public sealed class LocaleTests : IDisposable
{
    readonly ContentServer content = new();
    readonly GameParamsScript profile = new();
    readonly List<string> told = [];

    sealed class Screen(List<string> told) : Component
    {
        void OnLocalize() => told.Add(Localize.ui_close);
    }

    public LocaleTests()
    {
        Runtime.Start(headless: true);
        Assets.Put("Texts/en_US", new TextAsset(File("Close")));
        content.Files["/fr_FR.txt"] = File("Fermer");
        content.Files["/pt_PT.txt"] = File("Fechar");
        content.Files["/es_ES.txt"] = File("Cerrar\nx;\"");
        Zolt.SS = new ServerScript { assetPaths = [content.Address] };
        Scenes.Add(new SceneObject("profile") { Parts = { profile } });
        Scenes.Add(new SceneObject("screen") { Parts = { new Screen(told) } });
        ContentServer.Frames(1);
    }

    static byte[] File(string close) => Encoding.UTF8.GetBytes($"key;text\nui_close;{close}");

    public void Dispose()
    {
        content.Dispose();
        Runtime.Stop();
        Zolt.SS = null;
    }

    [Fact]
    public void The_screens_hear_of_a_language_when_its_texts_are_there()
    {
        profile.SetLocale(LocaleEnum.en_US);
        profile.SetLocale(LocaleEnum.en_US);
        Assert.Equal(("Close", 0), (Assert.Single(told), profile.minCopyright));
        profile.SetLocale(LocaleEnum.pt_PT);
        Assert.Equal("en_US", profile.localeName);
        ContentServer.Until(() => told.Count == 2);
        Assert.Equal(("Fechar", LocaleEnum.pt_PT, 7), (told[1], profile.locale, profile.minCopyright));
    }

    [Fact]
    public void The_machines_language_is_fetched_at_the_first_start()
    {
        var (language, addresses) = (CultureInfo.CurrentUICulture, ServerAddresses.Current);
        try
        {
            CultureInfo.CurrentUICulture = new CultureInfo("fr-CA");
            ServerAddresses.Current = new("", content.Address, "", "");
            Zolt.SS = new ServerScript();
            Scenes.Add(new SceneObject("platform") { Parts = { new PlatformMobile() } });
            ContentServer.Until(() => profile.locale == LocaleEnum.fr_FR, "French");
            Assert.Equal(["Close", "Fermer"], told);
        }
        finally
        {
            (CultureInfo.CurrentUICulture, ServerAddresses.Current) = (language, addresses);
        }
    }

    [Fact]
    public void The_last_choice_counts_and_a_failed_one_changes_nothing()
    {
        profile.SetLocale(LocaleEnum.fr_FR);
        profile.SetLocale(LocaleEnum.pt_PT);
        profile.SetLocale(LocaleEnum.en_US);
        ContentServer.Until(() => content.Asked.Count == 2);
        ContentServer.Frames(20);
        Assert.Equal(("Close", "en_US"), (Assert.Single(told), profile.localeName));

        profile.SetLocale(LocaleEnum.tr_TR);             // there is no such file
        ContentServer.Until(() => told.Count == 2);
        profile.SetLocale(LocaleEnum.es_ES);             // this one is damaged
        ContentServer.Until(() => told.Count == 3);
        Assert.Equal(("Close", "en_US"), (told[2], profile.localeName));
    }

    [Fact]
    public void Notices_are_not_repeated_and_the_oldest_make_room()
    {
        profile.printMessage("full", Color.White);
        profile.printMessage("full", Color.White);
        profile.printSystemMessage("full", Color.White);
        Assert.Equal((1, 1), (profile.MessagesStrs.Count, profile.SystemMessagesStrs.Count));
        for (var i = 0; i < 16; i++) profile.printMessage($"{i}", Color.Black);
        Assert.Equal(("0", "15", 16), (profile.MessagesStrs[0].message, profile.MessagesStrs[^1].message, profile.MessagesStrs.Count));
    }
}
