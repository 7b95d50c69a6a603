using System.Collections;
using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>
/// The talk of the player's own clan. It asks for new lines while it is shown, and says a line until the server has heard it;
/// nothing of that disturbs anybody while the server is away.
/// </summary>
public sealed class ChatTab : Component
{
    const float Pause = 4, LongestPause = 30;            // s

    /// <summary>A line; one that was typed here has no number until the server has sent it back.</summary>
    sealed record ChatRow(int Id, int Player, string Nick, string Text);

    /// <summary>A line on its way to the server, with what tells it from the same words said twice.</summary>
    sealed record Outgoing(ChatRow Row, string Key)
    {
        public bool IsHeard { get; set; }
    }

    readonly List<ChatRow> _chatRows = [];
    readonly List<Outgoing> outgoing = [];

    StateBox? _state, sending;
    bool isSending;
    int _cid, _mid;

    public required RowList list;
    public required Template itemPrefab;
    public required TextInput inputField;
    public required SceneObject loadingSprite;

    /// <summary>The name's colour, the name, and what he says.</summary>
    public string ChatMessageFormat = "[{2}]{0}[-]: {1}";

    /// <summary>Others' names, and the player's own.</summary>
    public Color nickColor = Color.Hex(0x9AA5B1), youmessageTop = Color.Hex(0xFFB02E);

    protected override void OnCreate()
    {
        inputField.Submitted.Add(this, nameof(onSubmitClick));
        (_state, sending) = (new StateBox(Poll), new StateBox(Deliver));
    }

    protected override void OnEnable()
    {
        var clan = Zolt.GPS?.clanId ?? 0;
        if (clan != _cid)
        {
            (_cid, _mid) = (clan, 0);
            _chatRows.Clear();
            outgoing.Clear();
        }
        Invalidate(toEnd: true);
        inputField.HasFocus = true;
        isSending = false;
        sending?.Run();                  // once all is sent, it asks for new lines
    }

    protected override void OnUpdate() => _state?.WatchDog(LongestPause + Pause);

    IEnumerator Poll()
    {
        loadingSprite.ActiveSelf = _mid == 0;
        var pause = Pause;
        while (true)
        {
            var request = Zolt.SS?.QuietRequest((int)ServerRequestCode.ClanChatLoad, new() { ["cid"] = $"{_cid}", ["mid"] = $"{_mid}" });
            yield return request;
            loadingSprite.ActiveSelf = false;
            if (request?.jdata is JsonObject answer) ReadResponse(answer);
            pause = request?.jdata is null ? Math.Min(2 * pause, LongestPause) : Pause;
            yield return new WaitSeconds(pause);
        }
    }

    void ReadResponse(JsonObject answer)
    {
        var news = Json.Elements(answer["data"]).OfType<JsonObject>().Select(Read).Where(row => row.Id > _mid).ToArray();
        foreach (var row in news) _mid = Math.Max(_mid, row.Id);
        _chatRows.AddRange(news);
        var heard = outgoing.RemoveAll(static line => line.IsHeard);             // the server has sent them back, and its copies are shown
        if (news.Length + heard > 0) Invalidate(toEnd: false);
    }

    static ChatRow Read(JsonObject row) =>
        new(Json.Int(row["id"]), Json.Int(row["player"]), Json.Text(row["nick"]) ?? "", Json.Text(row["text"]) ?? "");

    // ---- what it shows ----

    /// <param name="toEnd">False leaves the list where it is, if the player reads older lines.</param>
    void Invalidate(bool toEnd)
    {
        toEnd |= list.View.VerticalBar is not { Size: < 1, Value: < 0.99f };
        list.Refresh(itemPrefab, _chatRows.Concat(outgoing.Select(static line => line.Row)), (row, line) => row.Part<Label>().Text = Words(line));
        if (toEnd) list.View.VerticalBar?.Value = 1;
    }

    string Words(ChatRow line)
    {
        var color = line.Player == Zolt.GPS?.playerId ? youmessageTop : nickColor;
        return string.Format(ChatMessageFormat, Markup.Strip(line.Nick), Markup.Strip(line.Text), GameUtils.HexColor(color));
    }

    // ---- talking ----

    public void onSubmitClick()
    {
        _SendToChat(inputField.Value.Trim());
        inputField.Value = "";
        inputField.HasFocus = true;
    }

    void _SendToChat(string text)
    {
        if (text == "" || Zolt.GPS is not { } profile) return;
        outgoing.Add(new(new(0, profile.playerId, profile.playerName, text), ServerScript.NewKey()));
        Invalidate(toEnd: true);
        if (!isSending) sending?.Run();
    }

    /// <summary>One line after the other, each until it is answered.</summary>
    IEnumerator Deliver()
    {
        isSending = true;
        var pause = 1f;
        while (outgoing.Find(static line => !line.IsHeard) is { } line)
        {
            var request = Zolt.SS?.QuietRequest((int)ServerRequestCode.ClanChat, new() { ["cid"] = $"{_cid}", ["text"] = line.Row.Text }, line.Key);
            yield return request;
            if (request?.ans is not null)
            {
                line.IsHeard = true;
                pause = 1;
                continue;
            }
            yield return new WaitSeconds(pause);
            pause = Math.Min(2 * pause, LongestPause);
        }
        isSending = false;
        _state?.Run();                   // an answer that was under way doesn't have the line yet
    }
}
