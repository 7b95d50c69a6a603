using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A box of ammunition: whoever uses it has full magazines.</summary>
public class MagicAmmo : MagicItem
{
    public override bool IsUsable => true;

    public override SceneObject? Use(PlayerScript avatar, Vector3 force)
    {
        if (Zolt.ASS4 is { pickupSounds: [_, var sound, ..] }) Zolt.PlayClipAtPoint(sound, avatar.Transform.Position, 1, 1);
        avatar.GetNewBullets();
        return null;
    }
}
