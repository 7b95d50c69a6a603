using Vantor.Content;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

/// <summary>Dialogs and parts of scenes that only the console or a scene of its own brings up.</summary>
public sealed class RareDialogTests : IDisposable
{
    const int Key = 11;

    readonly OpenMenu game = new();

    public RareDialogTests() => LocalizeUtils.load(Texts.Read(LocaleTypes.EN));

    public void Dispose() => game.Dispose();

    /// <summary>The step costs 30 from level 5 on, and double before; a step without a first price has the second one.</summary>
    [Theory]
    [InlineData(0, 9, 30, 0, "Improve 30")]
    [InlineData(0, 2, 30, 0, "Unlock 60 Open from level 5")]
    [InlineData(3, 9, 0, 7, "Improve 7")]
    [InlineData(7, 9, 30, 0, "Highest level")]
    public void A_step_of_an_ability_is_dear_for_who_is_early(int level, int playerLevel, int price, int second, string shown)
    {
        var profile = game.Profile;
        profile.SetMoney(100);
        (profile.playerArmor, profile.playerLevelIndex) = (level, playerLevel);
        for (var column = 0; column < 3; column++) profile.charParamsPrice[1, level, column] = ((int[])[5, price, second])[column];
        var dialog = TeskUI.FindDialog<UpgradePlayerDialog>(UpgradePlayerDialog.ObjectName);
        TeskUI.FindDialog<UpgradeParamsDialog>(UpgradeParamsDialog.ObjectName).OnUpgradePlayerParam(1);
        Assert.Equal($"{Localize.params_armor} - level {level + 1}", dialog.title.Text);
        Assert.Equal(shown, string.Join(' ', Shown()));
        var button = new[] { dialog.price, dialog.priceUnlock }.FirstOrDefault(one => one.Object.Active)?.Object.Get<Button>();
        dialog.OnUpgradeClick();
        Assert.NotEqual(true, button?.Enabled);

        IEnumerable<string> Shown()
        {
            foreach (var one in (PriceButton[])[dialog.price, dialog.priceUnlock])
                if (one.Object.Active) yield return $"{one.caption!.Text} {one.text.Text}";
            foreach (var label in (Label[])[dialog.minLevelLabel, dialog.maximumLabel])
                if (label.Object.Active) yield return label.Text;
        }
    }

    [Fact]
    public void Ammunition_has_a_price_and_a_weapons_value_has_none()
    {
        game.Profile.bulletsPrice[0, 0, 1] = 0;
        game.Profile.bulletsPrice[0, 0, 2] = 12;
        var dialog = TeskUI.FindDialog<UpgradeWeaponDialog>(UpgradeWeaponDialog.ObjectName);
        dialog.Show(0, 4);
        Assert.Equal(("Ammunition at the start: cartridges", "12"), (dialog.title.Text, dialog.price.text.Text));
        dialog.Show(0, 1);
        Assert.Equal(("Accuracy - level 1", "0"), (dialog.title.Text, dialog.price.text.Text));
    }

    [Fact]
    public void The_list_of_keys_shows_what_is_held()
    {
        game.Profile.inventarItems[Key] = 0;
        Assert.Empty(KeyInfoList.selectGameItems());
        game.Profile.inventarItems[Key] = 2;
        Assert.Equal([Key], KeyInfoList.selectGameItems());
    }

    [Fact]
    public void The_dialog_of_five_days_shows_prices_and_found_parts()
    {
        (game.Profile.bonusesPrice, game.Profile.parts) = (new[,] { { 5, 0 }, { 0, 9 } }, [2, 0, 4]);
        var dialog = TeskUI.FindDialog<BonusDayDialog>("dialog_bonus_day");
        dialog.Show(1);
        Assert.Equal(["5", "9", "0", "0", "0"], dialog.bonusbox.Select(box => box.text.Text));
        Assert.Equal([false, true, false, false, false], dialog.days.Select(day => day.ActiveSelf));
        Assert.Equal(["3", "1", "5", "?", "?"], dialog.parts.Prepend(dialog.nextpart).Select(part => part.found.Object.ActiveSelf ? part.found.Text : part.label.Text));
        Assert.Equal(0.25f, dialog.progress.Value);
    }

    [Fact]
    public void Fireworks_rise_within_their_reach_as_long_as_they_are_on()
    {
        var effect = new LevelUpEffectScript { fireWorks = new Template(new SceneObject("firework")), radius = 3 };
        Scenes.Add(new SceneObject("effect") { Transform = { LocalPosition = new(10, 0, 0) }, Parts = { effect } });
        for (var frame = 0; frame < 400; frame++) Runtime.Frame(0.01f);
        var fireworks = Scenes.Roots.Where(root => root.Name == "firework").ToArray();
        Assert.InRange(fireworks.Length, 35, 72);
        Assert.All(fireworks, firework => Assert.InRange((firework.Transform.Position - effect.Transform.Position).Length(), 0, 3));
    }

    [Fact]
    public void Likelier_ammunition_has_a_larger_share()
    {
        var place = new BulletsRespawnScript { respawnRandomWeight = [1, 3, 0.5f] };
        place.Init();
        place.Init();
        Assert.Equal([0, 1, 4, 4.5f], place.respawnRandomRange);
        Assert.Equal(4.5f, place.respawnSumWeight);
    }
}
