using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// What falls to the ground: the weapon of a dead avatar, or one that another takes the place of.
partial class PlayerScript
{
    const float DeepestFall = 20;

    static readonly Vector3[] _posirtionsSpawn = [new(1.5f, 0, 0), new(-1.5f, 0, 0), new(0, 0, 1.5f), new(0, 0, -1.5f)];

    /// <summary>On the client that steers the avatar; the room shows it to all.</summary>
    void DropWeapon(int weapon, BattleControllerScript battle)
    {
        if (viewType != Local || battle.gameTypeController is { canDropWeapon: false }) return;
        if (Zolt.IS?.weaponParams.ElementAtOrDefault(weapon) is not { weaponGroup: not InventoryScript.WeaponGroup.special } record) return;
        var held = hand.Waiting(weapon);
        var rounds = held is null ? record.clipSize.FirstOrDefault() : (int)held.clips + held.bullets;             // a weapon that was never in the hand has its first magazine
        var setup = held?.currentSetup ?? (isLocal && Zolt.GPS is { } profile ? WeaponLook.SetupOf(profile, weapon) : WeaponScript.decodeS64(0));
        Net.Instantiate(WeaponWorld.TemplateName, GroundBelow(), myTransform.Rotation, 0, WeaponWorld.DataOf(weapon, setup, rounds));
    }

    /// <summary>Lays everything around the avatar that it found in a battle royale.</summary>
    void DropInventory()
    {
        if (viewType != Local || myTransform.Position.Y < BottomOfWorld) return;
        var place = 0;
        foreach (var slot in (ReadOnlySpan<int>)[MainSlot, ItemSlot, MoneySlot])
        {
            if (slots.Entries[slot].Type is not (InventarType.weapons or InventarType.items or InventarType.money)) continue;
            var drop = Net.Instantiate(RelayDropItem.TemplateName, GroundBelow() + _posirtionsSpawn[place++], Quaternion.Identity);
            drop?.Get<RelayDropItem>()?.PassParametersDrop(slots.Entries[slot]);
        }
        slots.Remove(MoneySlot);
    }

    Vector3 GroundBelow() =>
        Physics.Ray(Breast, -Vector3.UnitY, out var ground, DeepestFall, GameLayerMask.solid) ? ground.Point : myTransform.Position;
}
