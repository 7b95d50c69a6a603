using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A supply on the friends' car.</summary>
public class ItemProxy : Component
{
    public enum RespItemType { health, ammo, grenade, mine }

    public RespItemType type;

    /// <summary>What grenades and mines are, in the catalogue.</summary>
    public FastInventar entry = FastInventar.NONE;

    /// <summary>Called by an avatar that stands before the supply and uses it.</summary>
    [Hears(Messages.Activate)] public void Activate(PlayerScript avatar) => Object.GetAbove<AmmoCar>()?.ActivateSlot(this, avatar);
}
