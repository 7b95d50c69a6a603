namespace Vantor.Game;

public class DominatingConfigObj : GameTypeConfigObj
{
    /// <summary>Seconds that one stands on a point until it is his side's.</summary>
    public float timeToCapture = 5;

    /// <summary>In the second half of a battle so many points more end it.</summary>
    public int QuickWinDeltaScore = 80;
}
