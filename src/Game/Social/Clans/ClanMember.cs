namespace Vantor.Game;

/// <summary>A member of a clan, or a player who would like to be one.</summary>
public sealed class ClanMember : FriendRecord
{
    public const int Member = 1;

    /// <summary><see cref="Member"/> for a member; any other number for a player who has only asked to be one.</summary>
    public int memberType;

    /// <summary>Kills for each death.</summary>
    public float prc;

    public int rating;
}
