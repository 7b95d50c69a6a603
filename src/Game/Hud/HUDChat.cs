using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>What players say in a battle, and who comes and goes: the newest lines, each for a while, and a line to type one of his own.</summary>
public class HUDChat : Component
{
    /// <summary>Letters that a player can say at once.</summary>
    public const int LongestLine = 120;

    const int MostParagraphs = 50;
    const float KeptFor = 15;
    const int Gap = 4;                   // between the lines that were said and the one that is being typed

    readonly Queue<Paragraph> paragraphs = [];

    /// <summary>How many lines are scrolled out at the lower end.</summary>
    int below;
    bool _team;

    /// <summary>As wide as the log, and as high as the lines that it shows.</summary>
    public required Label textLabel;

    /// <summary>Closed until somebody wants to speak.</summary>
    public required TextInput input;

    /// <summary>Somebody is typing.</summary>
    public bool isChat { get; private set; }

    readonly record struct Paragraph(IReadOnlyList<string> Lines, float Time);

    int Room => (int)(textLabel.Height / (textLabel.Size + textLabel.Spacing.Y));

    protected override void OnCreate()
    {
        input.Submitted.Add(this, nameof(onChatReturn));
        Show();
    }

    // ---- what was said ----

    /// <summary>Adds what somebody says; of what was said before at least one line stays in sight, however wide his letters are.</summary>
    public void Add(string line)
    {
        if (paragraphs.Count == MostParagraphs) paragraphs.Dequeue();
        paragraphs.Enqueue(new Paragraph([.. textLabel.Wrap(line, textLabel.Width).Take(Math.Max(1, Room - 1))], Time.Now));
        Show();
    }

    public void Clear()
    {
        paragraphs.Clear();
        Show();
    }

    protected override void OnUpdate()
    {
        if (isChat && !input.HasFocus) Close();          // he has clicked elsewhere
        if (isChat && Input.Scrolled != 0) Scroll(Input.Scrolled);
        if (!paragraphs.TryPeek(out var oldest) || oldest.Time + KeptFor >= Time.Now) return;
        paragraphs.Dequeue();
        Show();
    }

    void Show()
    {
        var lines = paragraphs.SelectMany(static paragraph => paragraph.Lines).ToArray();
        below = Math.Clamp(below, 0, Math.Max(0, lines.Length - Room));
        textLabel.Text = string.Join('\n', lines.SkipLast(below).TakeLast(Room));
        textLabel.Object.ActiveSelf = lines.Length > 0;
    }

    /// <summary>While he types, the wheel leads back to what was said before; otherwise it changes his weapon.</summary>
    void Scroll(float notches)
    {
        below += Math.Sign(notches);
        Show();
    }

    // ---- speaking ----

    /// <param name="team">Only his side hears it.</param>
    public void Begin(bool team)
    {
        if (isChat || Zolt.OH is { hideChat: true }) return;
        _team = team;
        SetOpen(true);
        input.Placeholder = Localize.T(team ? "ui_chat_to_team" : "ui_chat_to_all");
        input.HasFocus = true;
    }

    void onChatReturn()
    {
        if (isChat) Zolt.BCS?.ps?.ChatPlayerMessage(input.Value.Trim(), _team);
        Close();
    }

    void Close()
    {
        input.Value = "";
        input.HasFocus = false;
        SetOpen(false);
        below = 0;
        Show();
    }

    void SetOpen(bool open)
    {
        isChat = open;
        input.Object.ActiveSelf = open;
        var height = input.Object.Get<Widget>()?.Height ?? 0;
        textLabel.Transform.LocalPosition = new Vector3(0, open ? height + Gap : 0, 0);
    }
}
