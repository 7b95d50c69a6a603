using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Clothes by number, each piece drawn around the bone that wears it.</summary>
static class ClothesTemplates
{
    public static Template[] Build() => Table.Read("clothes", row => Build($"Clothes/{row["icon"]}", row.Name<DressGroup>("group")));

    static Template Build(string drawing, DressGroup group)
    {
        var model = Models.Build(drawing);
        model.Add(new DressItemsScript
        {
            pieces = [.. model.Children.Select(piece => new Template(piece))],
            transformToBind = [.. model.Children.Select(piece => Place(group, piece.Name.EndsWith("right")))],
        });
        return new Template(model);
    }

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
