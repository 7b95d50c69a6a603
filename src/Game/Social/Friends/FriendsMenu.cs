using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The player's friends, those who want to be, and the way to ask somebody by his number. It is a page, and a dialog too.</summary>
public sealed class FriendsMenu : Component
{
    public const string PageName = "friends_menu", DialogName = "dialog_friends";

    const int FriendsPage = 0, QuestionsPage = 1, SearchPage = 2;
    const int MostRows = 300;

    int _current, shown = -1;
    bool isLeading;

    /// <summary>What each toggle opens: friends, those who ask, and the search by number.</summary>
    public Toggle[] toggles = [];
    public SceneObject[] tabs = [];

    public required Template itemPrefab;

    /// <summary>The player's own number, which he tells others.</summary>
    public required Label myLabel;
    public required TextInput otherLabel;

    /// <summary>Invites people from outside the game.</summary>
    public required SceneObject inviteSN;

    static IEnumerable<FriendRecord> Everybody => Zolt.OH?.friends.Where(static friend => friend.friendType != FriendRecord.Rejected) ?? [];

    protected override void OnCreate()
    {
        Net.AddTarget(Object);
        foreach (var toggle in toggles) toggle.Changed.Add(this, nameof(onToggle));
    }

    protected override void OnDestroy() => Net.RemoveTarget(Object);

    protected override void OnEnable()
    {
        inviteSN.ActiveSelf = Zolt.SN is { canInviteFriends: true };
        myLabel.Text = $"{Zolt.GPS?.playerId:X}";
        SelectTab();
    }

    // ---- pages ----

    void onToggle()
    {
        if (isLeading || Toggle.Current is not { Value: true } lit) return;
        _current = Array.IndexOf(toggles, lit);
        if (!Running) return;
        SelectTab();
        if (!tabs[_current].ActiveSelf) Tell(_current == FriendsPage ? "ui_friend_none" : "ui_friend_nobody_asks");
    }

    /// <summary>Leads to the search.</summary>
    public void OpenSearch() => toggles[SearchPage].Value = true;

    /// <summary>Shows the chosen tab, or the search as long as the player has no friends.</summary>
    void SelectTab()
    {
        var page = Everybody.Any() ? _current : SearchPage;
        isLeading = true;
        toggles[page].Value = true;
        isLeading = false;
        foreach (var (number, tab) in tabs.Index()) tab.ActiveSelf = number == page;
        ShowRows();
    }

    [Hears(Messages.FriendsChanged)] void FrindProfilesUpdate() => ShowRows();

    /// <summary>Shows the lists again when a friend has come or gone.</summary>
    void OnFriends()
    {
        if (Running) ShowRows();
    }

    /// <summary>Fills the rows of the shown tab. A player whose name is still on its way is left out until it is there.</summary>
    void ShowRows()
    {
        var page = Array.FindIndex(tabs, static tab => tab.ActiveSelf);
        if (page is not (FriendsPage or QuestionsPage)) return;
        var kind = page == FriendsPage ? FriendRecord.Friend : FriendRecord.Asks;
        var people = Everybody.Take(MostRows).Where(friend => friend.friendType == kind && friend.name.Length > 0);
        var list = tabs[page].GetBelow<RowList>()!;
        if (page == shown) list.Refresh(itemPrefab, people, Write);
        else list.Fill(itemPrefab, people, Write);
        shown = page;
    }

    void Write(SceneObject row, FriendRecord friend)
    {
        var item = row.Part<UIFriendsItem>();
        item.Show(friend);
        item.apply.ActiveSelf = friend.friendType == FriendRecord.Asks;
        row.Get<Button>()?.Clicked.Replace(new Callback(this, nameof(onItemClick)));
    }

    void onItemClick()
    {
        if (Button.Current?.Object.Get<UIFriendsItem>() is not { } item) return;
        Object.Get<ModalChild>()?.Close(ModalChild.Dismissed);
        TeskMenu.OpenTab<ProfileMenu>(ProfileMenu.OtherPage)?.OpenOtherProfile(item.fr.id);
    }

    // ---- asking and answering ----

    /// <summary>Lets the network that the player came from ask whom he wants to invite.</summary>
    public void onInviteSN() => Zolt.SN?.InviteFrends();

    public void onSendReq()
    {
        if (otherLabel.Value.Trim() is not { Length: > 0 } typed) return;
        if (TryConvert.HexToInt32(typed) is not (> 0 and var number))
        {
            Tell("ui_friend_no_number");
            return;
        }
        Ask(number, null);
        otherLabel.Value = "";
    }

    /// <summary>Accepts a question, or ends a friendship.</summary>
    public void SetType(UIFriendsItem item, int type)
    {
        item.fr.friendType = type;
        Ask(item.fr.id, type);
        ShowRows();
    }

    static void Ask(int player, int? type)
    {
        var question = new Dictionary<string, string> { ["oid"] = $"{player}" };
        if (type is { } kind) question["type"] = $"{kind}";
        Zolt.SS?.Request((int)ServerRequestCode.Friends, question, new ServerCallback(ans907));
    }

    /// <summary>Reads which kind of friendship there is now, and shows the lists again.</summary>
    static void ans907(string answer)
    {
        var kind = TryConvert.ToInt32(answer);
        if (kind == FriendRecord.WasAsked) Tell("ui_friend_asked");
        else if (kind is not (FriendRecord.Friend or FriendRecord.Rejected)) Tell("ui_friend_refused");
        Zolt.OH?.AskForFriends();
    }

    static void Tell(string key) => Zolt.GPS?.printMessage(Localize.T(key), Color.White);
}
