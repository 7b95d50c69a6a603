using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>How each boost lies on the ground, what flies up when it is taken, and how it shows on its bearer.</summary>
static class BoostShapes
{
    const float Larger = 1.5f;

    public static AssetsScript3.BoostSctruct[] Build() =>
    [
        Shape(BoostDescObj.BoostType.Healing, "Items/heart", Color.Hex(0xFF5A5A)),
        Shape(BoostDescObj.BoostType.Ammo, "Items/ammunition", Color.Hex(0xFFC24B)),
        Shape(BoostDescObj.BoostType.Shield, "Items/armour", Color.Hex(0xFFE27A)),
        Shape(BoostDescObj.BoostType.SuperDamage, "Marks/skull", Color.Hex(0xFF7A2E), shows: true),
        Shape(BoostDescObj.BoostType.FreezingZone, "Items/boost", Color.Hex(0x8FD3FF), shows: true),
        Shape(BoostDescObj.BoostType.SuperSeed, "Clothes/rocket-boots", Color.Hex(0x7BE08A), shows: true),
    ];

    /// <param name="shows">it lasts, so one has to see who has it</param>
    static AssetsScript3.BoostSctruct Shape(BoostDescObj.BoostType type, string drawing, Color color, bool shows = false)
    {
        var model = Models.Build(drawing);
        model.Transform.LocalScale = new Vector3(Larger);
        model.Add(new PointLight { Color = color, Range = 3 });
        return new(type, new Template(model), type == BoostDescObj.BoostType.FreezingZone ? BattleEffects.FrostWave(color) : BattleEffects.Taken(color), shows ? BattleEffects.Around(color) : null);
    }
}
