using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The lobby's chat: what is said in the room of the player's language and in that of his clan.</summary>
public sealed class ChatNew : Component
{
    /// <summary>Stands for the room of the player's clan, in place of a number.</summary>
    public const int OwnClan = -2;

    const int LanguageTab = 0, ClanTab = 1, FirstClan = 5;

    /// <summary>How many lines of each room are kept.</summary>
    const int LogLength = 50;

    /// <summary>Lines from both rooms, as they came.</summary>
    readonly List<Message> MessageInChat = [];
    int _current, clan;

    /// <summary>Seen while it is open, and while it is closed.</summary>
    public required SceneObject opened, closed;

    /// <summary>Shows the last line while the chat is closed.</summary>
    public required Label latest;

    /// <summary>One for each room; the clan's is there for its members.</summary>
    public required Toggle[] filters;

    public required RowList scroll;
    public required Template itemChatPrefab;
    public required TextInput inputField;

    public Color youmessageTop, nickColor, systemMessageTop;

    public bool open => opened.ActiveSelf;
    public int ChatID { get; private set; } = Server2.DetectLocale();
    public int CountRows => LogLength;
    public int RowsinChat => MessageInChat.Count;

    /// <summary>The newest line that the server has told of.</summary>
    public int lastId { get; private set; }

    protected override void OnCreate()
    {
        Server2.chat = this;
        inputField.Submitted.Add(this, nameof(SendToChat));
        foreach (var filter in filters)
        {
            filter.Changed.Add(this, nameof(onToggle));
            filter.Object.Get<Button>()?.Clicked.Add(this, nameof(onTabClick));
        }
    }

    protected override void OnDestroy()
    {
        if (Server2.chat == this) Server2.chat = null;
    }

    protected override void OnDisable()
    {
        if (open) OpenAndCloseChat();
    }

    public void OpenAndCloseChat()
    {
        opened.ActiveSelf = !open;
        closed.ActiveSelf = !open;
        if (!open) return;
        inputField.HasFocus = true;
        ShowLines();
    }

    void onToggle()
    {
        if (Toggle.Current is not { Value: true } lit) return;
        _current = Array.IndexOf(filters, lit);
        ShowLines();
    }

    /// <summary>Puts the cursor into the line, or the next Return would begin a battle.</summary>
    void onTabClick() => inputField.HasFocus = true;

    /// <summary>Sends the line and keeps the cursor in it: the next Return belongs to it too.</summary>
    void SendToChat()
    {
        var text = inputField.Value.Trim();
        inputField.Value = "";
        if (text.StartsWith('/')) Zolt.console?.Execute(text[1..]);
        else if (text.Length > 0) Server2.instance?.Say(_current == ClanTab ? OwnClan : ChatID, text);
    }

    // ---- what is heard ----

    /// <summary>Another clan has other lines: what it has said before is asked for too.</summary>
    protected override void OnUpdate()
    {
        if (Zolt.GPS is not { } profile || profile.clanId == clan) return;
        (clan, lastId) = (profile.clanId, 0);
        MessageInChat.RemoveAll(static line => TabOf(line) == ClanTab);
        if (open) ShowLines();
    }

    /// <summary>Takes an answer of the chat server.</summary>
    /// <param name="after">The last line that was known when it was asked for.</param>
    public void ChatLogic(JsonObject content, int after)
    {
        if (after <= lastId) lastId = Json.Int(content["LastID"]);
        var news = Json.Elements(content["Message"]).Select(Message.Read).OfType<Message>().Except(MessageInChat).ToArray();
        if (news.Length == 0) return;
        MessageInChat.AddRange(news);
        MessageInChat.Sort(static (one, other) => one.timeMessage.CompareTo(other.timeMessage));
        foreach (var room in MessageInChat.GroupBy(TabOf).ToArray())
            foreach (var old in room.SkipLast(LogLength)) MessageInChat.Remove(old);
        latest.Object.Get<TeskLocalize>()?.Enabled = false;      // or the bar would say "Chat" again when the page comes back
        latest.Text = Words(MessageInChat[^1]);
        if (open) ShowLines(isNew: false);
    }

    static int TabOf(Message line) => line.ChatId < FirstClan ? LanguageTab : ClanTab;

    /// <param name="isNew">Else he may be reading what was said before, and is left there.</param>
    void ShowLines(bool isNew = true)
    {
        var followsTalk = isNew || scroll.View.VerticalBar is not { Size: < 1, Value: < 0.99f };
        var isMember = clan > 0;
        filters[ClanTab].Object.ActiveSelf = isMember;
        if (!isMember && _current == ClanTab)
        {
            filters[LanguageTab].Value = true;           // which comes back here
            return;
        }
        scroll.Refresh(itemChatPrefab, MessageInChat.Where(line => TabOf(line) == _current), (row, line) => row.Part<Label>().Text = Words(line));
        if (followsTalk) scroll.View.VerticalBar?.Value = 1;
    }

    /// <summary>The name's colour tells whose line it is. Without brackets around it: in them "Facade" is a colour itself.</summary>
    string Words(Message line)
    {
        var own = line.guid == Zolt.SN?.playerUID;
        var (name, color) = line.system ? (Localize.T("ui_chat_system"), systemMessageTop) : (Markup.Strip(line.username), own ? youmessageTop : nickColor);
        return $"[{GameUtils.HexColor(color)}]{name}[-]  {Markup.Strip(line.text)}";
    }
}
