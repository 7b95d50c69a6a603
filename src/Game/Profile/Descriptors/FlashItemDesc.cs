namespace Vantor.Game;

/// <summary>A grenade that blinds: the picture stays white for a while and then clears.</summary>
public sealed class FlashItemDesc : GrenadeItemDesc
{
    /// <summary>Seconds of full white.</summary>
    public float fullflashtime = 6;

    /// <summary>The alpha at which the clearing begins.</summary>
    public float flash_alpha = 1;

    // ---- read by nothing ----

    /// <summary>The alpha that each picture loses as it clears.</summary>
    public float aplhaDetractor = 0.005f;
}
