using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A first-aid kit: whoever uses it gets health.</summary>
public class MagicHealth : MagicItem
{
    public int amount = 50;

    public override bool IsUsable => true;

    public override bool Helps(PlayerScript avatar) => avatar.health < avatar.maxHealth;

    public override SceneObject? Use(PlayerScript avatar, Vector3 force)
    {
        if (Zolt.ASS4 is { pickupSounds: [var sound, ..] }) Zolt.PlayClipAtPoint(sound, avatar.Transform.Position);
        avatar.PlaySoundUseItem(1);
        avatar.damagePopupVisualization($"+{Math.Min(avatar.maxHealth - avatar.health, amount)}", PlayerScript.Gained);
        if (avatar.healingEffect is { } effect) CachedObject.Instantiate(effect, avatar.Transform.Position, avatar.Transform.Rotation);
        avatar.GetHealth(PlayerScript.HealthGroup, amount);
        return null;
    }
}
