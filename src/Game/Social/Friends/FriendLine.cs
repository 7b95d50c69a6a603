using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Another player in a list, and for those who know each other whether he is there.</summary>
public abstract class FriendLine : Component
{
    public required Label title, state;

    /// <summary>Whom the row shows.</summary>
    public FriendRecord fr { get; private set; } = new();

    /// <param name="number">His place in the list, if it counts.</param>
    public void Show(FriendRecord record, int? number = null)
    {
        fr = record;
        title.Text = number is { } place ? $"{place}. {Markup.Strip(record.name)}" : Markup.Strip(record.name);
        title.Color = record is { online: true, play: false } ? Theme.Current.Go : Theme.Current.Text;
        state.Text = record is { friendType: FriendRecord.Asks } and not ClanMember ? "" : Localize.T(record.play ? "ui_friend_plays" : record.online ? "ui_friend_online" : "ui_friend_away");
    }
}
