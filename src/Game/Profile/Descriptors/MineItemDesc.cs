namespace Vantor.Game;

/// <summary>Something that is laid and explodes under whoever comes near.</summary>
public sealed class MineItemDesc : GrenadeItemDesc
{
    /// <summary>Seconds.</summary>
    public float explosionDelay;
}
