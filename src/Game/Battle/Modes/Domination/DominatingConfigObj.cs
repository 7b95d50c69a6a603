namespace Vantor.Game;

public class DominatingConfigObj : GameTypeConfigObj
{
    /// <summary>Seconds for which a player stands on a point before it belongs to his side.</summary>
    public float timeToCapture = 5;

    /// <summary>A lead of so many points ends the battle in its second half.</summary>
    public int QuickWinDeltaScore = 80;
}
