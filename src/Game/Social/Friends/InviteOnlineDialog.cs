using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Chooses who is invited into a room. Its opener gets the answer as the dialog closes.</summary>
public sealed class InviteOnlineDialog : Component
{
    public const string ObjectName = "dialog_invite_online", ForClanWar = "dialog_invite_clanwar";

    const int MostRows = 300;
    const int UsualCount = 5;

    readonly Dictionary<int, InviteItem> _xref = [];

    public required RowList container;
    public required Template itemPrefab;
    public required SceneObject inviteButton;

    /// <summary>Friends and the clan; a single one is the clan's.</summary>
    public required Toggle[] tabs;

    /// <summary>The player may also go without any of them.</summary>
    public bool mayGoAlone;

    /// <summary>The most who play together, the player himself among them.</summary>
    public int invitePlayersCount = UsualCount;

    bool ShowsClan => tabs[^1].Value && Zolt.GPS?.clan is not null;

    static IEnumerable<FriendRecord> Friends => Zolt.OH?.friends.Where(static friend => friend.friendType == FriendRecord.Friend && friend.name.Length > 0) ?? [];
    static IEnumerable<FriendRecord> Members => Zolt.GPS?.clan?.members.Where(static member => member.id != Zolt.GPS?.playerId) ?? [];

    IEnumerable<FriendRecord> Listed => ShowsClan ? Members : Friends;

    /// <param name="count">The most who play together, the player himself among them.</param>
    /// <param name="invite">Gets the numbers of those who were chosen, and his own behind them.</param>
    public static void Open(int count, Action<string[]> invite, string name = ObjectName)
    {
        var dialog = TeskUI.FindDialog<InviteOnlineDialog>(name);
        dialog.invitePlayersCount = count;
        var window = dialog.Object.Part<ModalChild>();
        window.onClose = () =>
        {
            if (window.modalResult >= ModalChild.Confirmed) invite(dialog.getSelected());
        };
        dialog.Object.ActiveSelf = true;
    }

    public static void Open(Action<string[]> invite) => Open(UsualCount, invite);

    protected override void OnStart()
    {
        Net.AddTarget(Object);
        foreach (var tab in tabs) tab.Changed.Add(this, nameof(onFilterClick));
    }

    protected override void OnDestroy() => Net.RemoveTarget(Object);

    protected override void OnEnable()
    {
        foreach (var item in _xref.Values) item.toggle.Value = false;
        tabs[^1].Object.ActiveSelf = Zolt.GPS?.clan is not null;
        if (Zolt.GPS?.clan is not null) Clans.Refresh(onClanLoaded, force: false);
        Invalidate();
        container.View.ResetPosition();
    }

    void onFilterClick()
    {
        if (Toggle.Current is not { Value: true } || !Running) return;
        Invalidate();
        container.View.ResetPosition();
    }

    void onClanLoaded(string answer)
    {
        if (!this.IsAlive || !Clans.TakeOwn(answer)) return;
        Zolt.OH?.FindFriends();
        Invalidate();
    }

    protected override void OnUpdate()
    {
        Zolt.OH?.WatchFriends();
        Zolt.OH?.UpdateFriendList();                     // somebody who has become a friend meanwhile can be invited too
        inviteButton.ActiveSelf = mayGoAlone || Chosen.Any();
    }

    void OnFriends() => Invalidate();

    /// <summary>Those who are there come first. A row stays that of its player, with its tick.</summary>
    [Hears(Messages.FriendsChanged)]
    void Invalidate()
    {
        if (!Running) return;
        foreach (var row in container.Rows.Children) row.ActiveSelf = false;
        foreach (var (place, friend) in Listed.OrderByDescending(static friend => friend.online).ThenByDescending(static friend => friend.name, StringComparer.CurrentCulture).Take(MostRows).Index())
        {
            var item = Row(friend.id);
            item.Object.ActiveSelf = true;
            item.Object.Name = $"{place:D3}";
            item.Show(friend, place + 1);
        }
        container.Arrange();
    }

    InviteItem Row(int player)
    {
        if (_xref.TryGetValue(player, out var known)) return known;
        var item = _xref[player] = itemPrefab.Spawn(parent: container.Rows).Part<InviteItem>();
        item.Object.Get<Button>()?.Clicked.Add(item, nameof(InviteItem.onItemClick));
        return item;
    }

    // ---- the choice ----

    /// <summary>The numbers of the players who are ticked on either page and can still be invited.</summary>
    IEnumerable<int> Chosen => Friends.Concat(Members).Select(static one => one.id).Distinct().Where(id => _xref.TryGetValue(id, out var item) && item.toggle.Value);

    /// <summary>The numbers of those who were chosen, and his own behind them.</summary>
    public string[] getSelected() => [.. Chosen.Select(static id => $"{id}"), $"{Zolt.SS?.serverId}"];

    public void onInviteButtonClick()
    {
        if (getSelected().Length <= invitePlayersCount) Object.Get<ModalChild>()?.CloseOk();
        else TeskUI.MessageBox(Localize.Format("ui_getinviteerrorcount", invitePlayersCount - 1));
    }
}
