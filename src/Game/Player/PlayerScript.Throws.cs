using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// The item in hand: held down, its key aims a throw; let go, it throws.
partial class PlayerScript
{
    const int ThrowKey = 'g', AimAndThrowKey = 'x';
    const int AmmunitionItem = 12, HealthItem = 13;

    bool controlGranade1;

    void TendItem()
    {
        var item = _inventory[ItemSlot];
        var wasHeld = controlGranade1;
        controlGranade1 = item.Type == (int)InventarType.items && ZoltInput.GetKey(ThrowKey) && !Input.Typing;
        if (!wasHeld && !controlGranade1) return;
    }
}
