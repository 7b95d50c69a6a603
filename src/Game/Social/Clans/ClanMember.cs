namespace Vantor.Game;

/// <summary>Somebody in a clan, or who would like to be.</summary>
public sealed class ClanMember : FriendRecord
{
    public const int Member = 1;

    /// <summary>Whoever is no <see cref="Member"/> has only asked to be one.</summary>
    public int memberType;

    /// <summary>Kills for each death.</summary>
    public float prc;

    public int rating;
}
