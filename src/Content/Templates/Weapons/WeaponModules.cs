using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Hangs sights, silencers and the like on a weapon's model, where its drawing has room for them. Each is hidden until it is put on.</summary>
static class WeaponModules
{
    /// <summary>A finger's breadth in world units: distances on a weapon are counted in it, however fine its drawing is.</summary>
    const float Finger = 0.0575f;

    const float LongestScale = 0.75f, LengthOfFullScale = 24, CharmShare = 0.6f, MagazineShare = 0.65f;

    public static void Add(SceneObject model, VoxelModel drawing)
    {
        var places = new Places(drawing.Parts[0], drawing.Parts.FirstOrDefault(static part => part.Name == WeaponLook.OwnMagazine), drawing.Cell);
        foreach (var row in Table.Read("weapon-parts").Rows)
        {
            var group = row.Name<WeaponUpgradeGroup>("group");
            if (group == WeaponUpgradeGroup.skin || Models.Load(row["icon"]) is not { } module) continue;
            var (place, scale) = places.Of(group, module);
            var part = Models.Build(row["icon"]);
            part.ActiveSelf = false;
            part.Transform.LocalPosition = place * drawing.Cell;
            part.Transform.LocalScale = new Vector3(scale);
            part.Add(new IndexItem { index = row.Int("number") });
            if (group == WeaponUpgradeGroup.dec) Hang(part, new Vector3(0, TopOf(module), 0));
            model.Add(part);
        }
    }

    /// <summary>Hangs a charm by its ring.</summary>
    static void Hang(SceneObject charm, Vector3 ring)
    {
        charm.Transform.LocalPosition -= ring * charm.Transform.LocalScale;
        charm.Add(new BreloqueFix { ring = ring });
    }

    static float TopOf(VoxelModel drawing) => drawing.Parts.Max(static part => part.Corner.Y + part.Cells.GetLength(1)) * drawing.Cell;

    /// <summary>Reads from a drawing where things can be fixed. All in cells; the muzzle looks along z.</summary>
    sealed class Places(VoxelPart weapon, VoxelPart? magazine, float cell)
    {
        readonly int finger = (int)MathF.Round(Finger / cell);
        readonly int length = weapon.Cells.GetLength(2), height = weapon.Cells.GetLength(1);

        /// <summary>The cell that the hand holds.</summary>
        int Hand => (int)-weapon.Corner.Z;

        /// <summary>Small weapons take small ones.</summary>
        float Scale => Math.Min(LongestScale, length / (finger * LengthOfFullScale) + 0.15f);

        public (Vector3 Place, float Scale) Of(WeaponUpgradeGroup group, VoxelModel module)
        {
            var scale = Scale * group switch { WeaponUpgradeGroup.dec => CharmShare, WeaponUpgradeGroup.ammo => MagazineShare, _ => 1 };
            var (size, grain) = (module.Parts[0].Cells, scale * module.Cell / cell);
            var (high, deep) = (size.GetLength(1) * grain, size.GetLength(2) * grain);
            var place = group switch
            {
                WeaponUpgradeGroup.pricel => At(Highest(Hand + 2 * finger), Hand + 2.5f * finger),
                WeaponUpgradeGroup.dulo => At(Barrel - high / 2, length + deep / 2 - finger),
                WeaponUpgradeGroup.light => At(Lowest(length - 4 * finger) - high, length - 3.5f * finger),
                WeaponUpgradeGroup.ammo => magazine is null ? At(Lowest(Hand + 4 * finger), Hand + 3.5f * finger) : magazine.Joint,
                _ => At(Lowest(Hand - 2 * finger), Hand - 1.5f * finger),
            };
            return (place, scale);
        }

        Vector3 At(float y, float z) => new(0, weapon.Corner.Y + y, weapon.Corner.Z + z);

        bool IsFilled(int y, int z) => Enumerable.Range(0, weapon.Cells.GetLength(0)).Any(x => weapon.At(x, y, z).A > 0);

        IEnumerable<int> Filled(int z) => Enumerable.Range(0, height).Where(y => IsFilled(y, Math.Clamp(z, 0, length - 1)));

        float Highest(int z) => Filled(z).DefaultIfEmpty(height - 1).Max() + 1;

        float Lowest(int z) => Filled(z).DefaultIfEmpty(height / 2).Min();

        /// <summary>The height of the muzzle's middle.</summary>
        float Barrel => (float)Filled(length - 1).DefaultIfEmpty(height / 2).Average() + 0.5f;
    }
}
