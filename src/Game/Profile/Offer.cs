namespace Vantor.Game;

/// <summary>Something that holds only for a time.</summary>
public class Offer
{
    public int type;

    /// <summary>UTC.</summary>
    public DateTime expire;

    /// <summary>Seconds that were left when it arrived.</summary>
    public int expireSeconds;

    public virtual void parse(string parameters) { }
}
