namespace Vantor.Game;

/// <summary>Somebody in a clan, or who would like to be.</summary>
public sealed class ClanMember : FriendRecord
{
    /// <summary>Kills for each death.</summary>
    public float prc;

    /// <summary>1 is a member; anybody else has only asked.</summary>
    public int memberType;

    public int rating;
}
