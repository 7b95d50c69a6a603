using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Clothes by number, each piece drawn around the bone that wears it.</summary>
static class ClothesTemplates
{
    static readonly Color redToBlue = new(0.3f, 1.7f, 3);

    public static Template[] Build() => Table.Read("clothes", row => Build($"Clothes/{row["icon"]}", row.Name<DressGroup>("group")));

    static Template Build(string drawing, DressGroup group)
    {
        var model = Models.Build(drawing);
        if (drawing == "Clothes/cap") ShowTeam(model);
        if (drawing == "Clothes/rocket-boots") AddJets(model);
        model.Add(new DressItemsScript
        {
            pieces = [.. model.Children.Select(piece => new Template(piece))],
            transformToBind = [.. model.Children.Select(piece => Place(group, piece.Name.EndsWith("right")))],
        });
        return new Template(model);
    }

    /// <summary>The cap is red.</summary>
    static void ShowTeam(SceneObject model)
    {
        Material[] colors = [new(MaterialKind.Lit) { Name = "red" }, new(MaterialKind.Lit) { Name = "blue", Color = redToBlue }];
        foreach (var part in model.AllBelow<MeshRenderer>()) part.Object.Add(new TeamDress { mat = colors });
    }

    static void AddJets(SceneObject model)
    {
        foreach (var boot in model.Children)
        {
            var flame = new SceneObject("jet") { Parts = { Jet() } };
            flame.Transform.LocalPosition = new Vector3(0, -0.55f, -0.25f);
            flame.Transform.LocalAngles = new Vector3(150, 0, 0);
            boot.Add(flame);
            boot.Add(new JetPackScript());
            if (boot == model.Children[0]) boot.Add(new SoundSource { Clip = Assets.Load<SoundClip>("Sounds/shot-rocket"), Volume = 0.2f, Pitch = 1.4f });
        }
    }

    static ParticleEmitter Jet() => new()
    {
        Material = new Material(MaterialKind.Additive) { Name = "jet" },
        PlaysOnWake = false,
        Rate = 45,
        Speed = 2.5f,
        Spread = 10,
        Life = 0.22f,
        StartSize = 0.2f,
        EndSize = 0.05f,
        StartColor = Color.Hex(0xFFD94A),
        EndColor = Color.Hex(0xFF5A2E, 0.3f),
    };

    static ClothesPlace Place(DressGroup group, bool right) => group switch
    {
        DressGroup.foot => right ? ClothesPlace.rfoot : ClothesPlace.lfoot,
        DressGroup.forearm => right ? ClothesPlace.rforearm : ClothesPlace.lforearm,
        DressGroup.shoulder => right ? ClothesPlace.rshoulder : ClothesPlace.lshouder,
        DressGroup.spine => ClothesPlace.spine,
        DressGroup.body => ClothesPlace.body,
        DressGroup.nimb => ClothesPlace.nimb,
        _ => ClothesPlace.head,
    };
}
