using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A friend or a member of the clan who can be invited.</summary>
public sealed class InviteItem : FriendLine
{
    public required Toggle toggle;

    /// <summary>The whole row is the box to tick.</summary>
    public void onItemClick() => toggle.Value = !toggle.Value;
}
