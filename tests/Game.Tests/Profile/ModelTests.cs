using Vantor.Engine;

namespace Vantor.Game.Tests;

public sealed class ModelTests : IDisposable
{
    sealed class Avatar : PlayerScript
    {
        public static int Born;
        protected override void OnCreate() => Born++;
    }

    public ModelTests() => Runtime.Start(headless: true);

    public void Dispose() => Runtime.Stop();

    [Fact]
    public void The_figure_in_the_menu_is_seen_and_no_player()
    {
        var zone = new SceneObject("hit zone") { Parts = { new BoxCollider() } };
        var body = new SceneObject("body") { ActiveSelf = false, Parts = { new Animator(), new SceneObject("chest") { Parts = { zone } } } };
        var avatar = new SceneObject("avatar") { Parts = { new NetView(), new Avatar { skin = body }, new CharacterController(), body } };
        var moves = new AnimatorGraph { Layers = [] };
        Scenes.Add(new SceneObject("Assets5") { Parts = { new AssetBundle5 { playerModel = new Template(avatar), rta = moves } } });
        var figure = new InventoryScript().GetPlayerModel()!;
        Scenes.Add(figure);
        Runtime.Frame(0.02f);

        Assert.Equal((true, 0), (figure.Active, Avatar.Born));
        Assert.Equal(["Animator", "MenuPlayerFolow"], figure.AllBelow<Component>().Select(part => part.GetType().Name));
        Assert.Same(moves, figure.Get<Animator>()!.Graph);
        Assert.Equal(Layers.MenuRoom, figure.Child("chest")!.Layer);
        Assert.Single(avatar.AllBelow<BoxCollider>(inactiveToo: true));           // the avatar itself stays as it was
    }

    [Fact]
    public void Mines_and_grenades_learn_their_numbers()
    {
        MagicItem mine = new(), kit = new();
        var grenade = new MagicGrenade();
        var holder = new AssetsScript3 { gameItemsGO = [.. new Component[] { grenade, kit, mine }.Select(part => new Template(new SceneObject("item") { Parts = { part } }))] };
        Scenes.Add(new SceneObject("Assets3") { Parts = { holder } });
        var catalogue = new InventoryScript { itemDesc = [new FlashItemDesc { damage = 5, explosionRadius = 6 }, new(), new MineItemDesc(), new GrenadeItemDesc()] };
        Scenes.Add(new SceneObject("catalogue") { Parts = { catalogue } });
        catalogue.PrepareItems();
        Assert.Equal((5, 6, 0.3f, 0, 2), (grenade.damage, grenade.explosionRadius, grenade.radiusMaxDamage, kit.itemid, mine.itemid));
    }
}
