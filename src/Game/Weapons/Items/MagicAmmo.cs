using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A box of ammunition: whoever uses it has full magazines.</summary>
public class MagicAmmo : MagicItem
{
    public override bool IsUsable => true;

    public override bool Helps(PlayerScript avatar) => avatar.weaponGOScript is { } weapon && weapon.clips < weapon.clipSize;

    public override SceneObject? Use(PlayerScript avatar, Vector3 force)
    {
        if (Zolt.ASS4 is { pickupSounds: [_, var sound, ..] }) Zolt.PlayClipAtPoint(sound, avatar.Transform.Position);
        avatar.PlaySoundUseItem(0);
        if (avatar.weaponGOScript is { } weapon) avatar.damagePopupVisualization($"+{MathF.Ceiling((weapon.clipSize - weapon.clips) / Math.Max(1, weapon.RoundsOfShot))}", PlayerScript.Gained);
        avatar.GetNewBullets();
        return null;
    }
}
