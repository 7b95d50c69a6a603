using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>What the profile tells menus and battles of its player.</summary>
public sealed class ProfileTests : IDisposable
{
    readonly SampleServer game = new();
    GameParamsScript Profile => game.Profile;

    public ProfileTests() => game.LogIn("LoginNew");

    public void Dispose()
    {
        Zolt.BCS = null;
        game.Dispose();
    }

    [Fact]
    public void A_character_wears_his_choice_or_what_there_is()
    {
        var worn = Profile.playerCharConfig;
        worn[0].skin = -1;
        game.Catalogue.skins[0].copy = CopyrightType.special;
        Profile.minCopyright = 0;
        Assert.Equal((-1, 1), (Profile.GetCharSkin(0, onlyAvail: true), Profile.playerSkin));       // the first is not offered here
        Profile.playerSkins[0] = 1;
        Assert.Equal(0, Profile.playerSkin);
        worn[0].skin = 1;
        Assert.Equal(1, Profile.playerSkin);
        Assert.Equal((1, 0), (PlayerChars.ValidateCharSkin(0, 1), PlayerChars.ValidateCharSkin(0, 9)));

        Profile.playerSkins[1] = 1;                      // of two pieces
        Assert.Equal([true, false], game.Catalogue.skins.Select(skin => skin.hasItem));
        PlayerChars.parse(JsonNode.Parse("""[{"char":0,"curskin":"1","curclothes":"3;;7","level":99},{"char":50,"curskin":1,"curclothes":"","level":1}]"""));
        Assert.Equal(("3;0;7;-1;-1;-1;-1;-1", 1), (Profile.playerClothesStr, Profile.charLevel[0]));
    }

    [Theory]
    [InlineData(GameMode.cooperative, 1, 1, 1)]
    [InlineData(GameMode.shooter, 0, 1, 0)]
    [InlineData(GameMode.shooter, 1, 0, 1)]              // the player himself
    [InlineData(GameMode.teams, 0, 1, 1)]
    [InlineData(GameMode.teams, 1, 0, 0)]
    public void Friends_and_enemies_have_their_colours(GameMode mode, int team, int type, int color)
    {
        Zolt.BCS = new BattleControllerScript { gameMode = mode, ps = new PlayerScript { team = 0 } };
        Assert.Equal(color, Profile.GetNumColor(team, type));
    }

    [Theory]
    [InlineData("1^^5^6^7^8^9^", 0, 1000, 0, 3)]         // refused
    [InlineData("0^^5^6^7^8", 5, 7, 8, 3)]               // without a rating
    [InlineData("0^^5^6^7^8^9^", 5, 7, 8, 9)]
    public void The_totals_of_a_battle_count_if_the_server_gives_them(string answer, int experience, int money, int level, int rating)
    {
        Profile.playerRating = 3;
        Profile.SendLevelDoneDone(answer);
        Assert.Equal((experience, money, level, rating), (Profile.playerExp, Profile.playerMoney, Profile.playerLevelIndex, Profile.playerRating));
    }

    [Fact]
    public void A_ticket_brings_the_starting_set()
    {
        Profile.inventarItems[3] = 12;                   // keys
        Profile.fastInventar[4] = new(InventarType.money, 50);
        Assert.Null(Profile.GivefastInventarSetBuyToStart());
        game.AnswerText("0", "1");
        Profile.SetArendaTime();
        game.UntilAsked(1);
        Assert.False(Profile.CheckTimeArendaWeapon());
        Profile.SetArendaTime();
        game.UntilAsked(2);
        Assert.Equal((2, new FastInventar(0, 0)), (Profile.inventarItems[3], Profile.GivefastInventarSetBuyToStart()![4]));
        Profile.ArendaWeaponForBR = default;             // it ends while the game runs
        Assert.True(Profile.CheckTimeArendaWeapon());
    }

    [Fact]
    public void What_the_player_has_outlasts_a_scene()
    {
        Profile.inventarItems[0] = 7;
        Assets.Register("next", () => new SceneObject("next"));
        Scenes.Load("next");
        Runtime.Frame(0.02f);
        Assert.True(Profile.IsAlive && game.Catalogue.IsAlive && game.Server.IsAlive);
        Profile.Init();                                  // each scene's managers ask for it
        Assert.Equal(7, Profile.inventarItems[0]);
    }

    [Fact]
    public void Options_are_found_again()
    {
        Prefs.Set("autoaim", 0);
        Prefs.Set("lefthanded", 1);
        Prefs.Set("mouseSens", 3f);
        var application = new ObjectsHolderScript();
        Scenes.Add(new SceneObject("application") { Parts = { application } });
        var profile = new GameParamsScript();
        Scenes.Add(new SceneObject("profile") { Parts = { profile } });
        Runtime.Frame(0.02f);
        Assert.Equal((false, true, true, 3f), (application.autofire, application.lefthanded, application.autoPickUp, profile.mouseSens));
    }

    [Theory]
    [InlineData(1, "")]                                  // for good
    [InlineData(1.5 * 86400, "left 2 d")]
    [InlineData(5400 + 30, "left 1 h 30 min")]
    [InlineData(40 * 86400, "unlimited")]
    public void The_time_left_is_said_in_words(float end, string words)
    {
        (Localize.is_time_left, Localize.is_days_left, Localize.is_hours_left, Localize.is_unlimit) = ("left ", "{0} d", "{0} h {1} min", "unlimited");
        Assert.Equal(words, VIPMenu.ExpriteTime(end));
    }

    [Fact]
    public void Levels_begin_at_their_experience()
    {
        foreach (var level in (int[])[1, 2, 20, 41, Levels.Highest])
            Assert.Equal((level - 1, level), (Levels.Of(Levels.Experience(level) - 1), Levels.Of(Levels.Experience(level))));
        Assert.Equal((0, Levels.Highest), (Levels.Of(0), Levels.Of(int.MaxValue)));
    }
}
