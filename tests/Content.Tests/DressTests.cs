using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>Figures wear what the tables name.</summary>
public sealed class DressTests : IDisposable
{
    readonly InventoryScript catalogue = CatalogueContent.Build();
    readonly SceneObject figure;
    readonly DressScript dress;

    public DressTests()
    {
        Runtime.Start(headless: true);
        BuiltContent.OpenAll();
        GameContent.Register("Town");
        foreach (var manager in new Component[] { new GameParamsScript(), catalogue }) Scenes.Add(new SceneObject("manager") { Parts = { manager } });
        Assets.Load<Template>("Assets5")!.Spawn();
        figure = InventoryScript.GetPlayerBody()!;
        Scenes.Add(figure);
        dress = figure.Get<DressScript>()!;
    }

    public void Dispose() => Runtime.Stop();

    string[] Parts(string bone) => [.. figure.Find(bone)!.Children.Select(part => part.Name)];

    [Fact]
    public void All_clothes_find_their_bones()
    {
        foreach (var piece in catalogue.dressItems)
        {
            dress.DressSkin($"0;0;-1;{piece.id}");
            var pieces = Zolt.ASS5!.playerDress[piece.id]!.Prototype.Get<DressItemsScript>()!.pieces.Length;
            Assert.Equal(pieces, dress.clothesTypeGO.Count(worn => worn.IsAlive));
            Assert.All(dress.clothesTypeGO.OfType<SceneObject>(), worn => Assert.Equal(worn.Name, worn.Parent!.Name));      // drawn for this bone
        }
    }

    [Fact]
    public void A_skin_brings_its_hair_and_a_set_its_strength()
    {
        var chest = figure.Find("chest")!.Get<MeshRenderer>()!;
        dress.DressSkin("0;0;-1");
        var plain = chest.Mesh;
        Assert.Equal(["hair"], Parts("head"));
        dress.DressSkin("8;0;-1;1;5;13;-1;-1;-1;-1;2");                // the eighth piece has no place
        Assert.NotSame(plain, chest.Mesh);
        Assert.Contains("scarf", Parts("chest"));
        Assert.Equal((ArmorDescObj.SetKind.Set3, catalogue.dressItems[1]), (dress.setKind, dress.ado[0]));
        dress.DressSkin("0;0;-1;1;5;12");
        Assert.Equal(ArmorDescObj.SetKind.None, dress.setKind);
        dress.DressSkin("0;0;-1");
        Assert.Equal(["hair"], Parts("head"));
        Assert.Same(plain, chest.Mesh);
        Assert.DoesNotContain("scarf", Parts("chest"));
    }

    [Fact]
    public void Headwear_takes_the_place_of_what_the_skin_has_there()
    {
        figure.Find("head")!.Transform.LocalAngles = new Vector3(20, 70, 0);
        Assert.Equal(["cap", "brim"], Seen("16;0;-1"));
        Assert.Equal(["head"], Seen("16;0;-1;2"));         // a helmet over the captain's cap
        Assert.Equal(["hair", "beard"], Seen("2;0;-1"));
        Assert.Equal(["beard", "head"], Seen("2;0;-1;0"));
        Assert.Equal(["cap", "brim", "head"], Seen("16;0;-1;17"));           // a halo hangs above it

        string[] Seen(string clothes)
        {
            dress.DressSkin(clothes);
            return [.. figure.Find("head")!.Children.Where(part => part.ActiveSelf).Select(part => part.Name)];
        }
    }

    [Fact]
    public void A_figure_aims_ahead_with_its_players_first_weapon()
    {
        var slots = Zolt.GPS!.fastInventar;
        (slots[0], slots[1]) = (new FastInventar(InventarType.items, 3), new FastInventar(InventarType.weapons, 10));
        figure.Add(new ShownWeapon());
        figure.Transform.LocalAngles = new Vector3(0, 90, 0);
        figure.Send("WeaponsUpdate");
        for (var i = 0; i < 20; i++) Runtime.Frame(0.05f);
        var hand = figure.Find(ShownWeapon.Bone)!;
        Assert.Equal(["assault-rifle"], Parts(ShownWeapon.Bone));
        Assert.InRange(Angles.Between(hand.Transform.Forward, Vector3.UnitX), 0, 8);
        slots[1] = FastInventar.NONE;
        figure.Send("WeaponsUpdate");
        Assert.Empty(Parts(ShownWeapon.Bone));
    }

    [Theory, InlineData("Pistol"), InlineData("Assault rifle"), InlineData("Drum shotgun"), InlineData("Machine gun"), InlineData("Sniper rifle")]
    public void A_bought_magazine_takes_the_place_of_the_weapons_own(string name)
    {
        var weapon = catalogue.weaponParams.First(one => catalogue.NameOf(new FastInventar(InventarType.weapons, one.id)) == name).id;
        var plain = Show([]);
        var own = Assert.Single(Magazines(plain));
        foreach (var bought in catalogue.weaponSkins.Where(part => part.group == WeaponUpgradeGroup.ammo))
        {
            var setup = Enumerable.Repeat(-1, WeaponScript.SetupSlots).ToArray();
            setup[(int)bought.group] = bought.id;
            var hung = Assert.Single(Magazines(Show(setup)));
            Assert.NotEqual(own.Size, hung.Size);
            Assert.InRange(hung.Max.Y, own.Min.Y, own.Max.Y + 0.06f);
            Assert.True(hung.Min.Z < own.Max.Z && hung.Max.Z > own.Min.Z);
        }

        SceneObject Show(int[] setup)
        {
            var model = Exhibits.Weapon(weapon, setup)!;
            Scenes.Add(model);
            return model;
        }

        static Bounds[] Magazines(SceneObject model) => [.. model.AllBelow<MeshRenderer>().Where(part => part.Object.Name == "magazine").Select(part => part.WorldBounds)];
    }
}
