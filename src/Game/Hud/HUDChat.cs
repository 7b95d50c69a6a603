using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>What players say in a battle, and who comes and goes: the newest lines, each for a while.</summary>
public class HUDChat : Component
{
    const int MostParagraphs = 50;
    const float KeptFor = 15;

    readonly Queue<Paragraph> paragraphs = [];

    /// <summary>As wide as the log, and as high as the lines that it shows.</summary>
    public required Label textLabel;

    /// <summary>Somebody is typing.</summary>
    public bool isChat;

    readonly record struct Paragraph(IReadOnlyList<string> Lines, float Time);

    public void Add(string line)
    {
        if (paragraphs.Count == MostParagraphs) paragraphs.Dequeue();
        paragraphs.Enqueue(new Paragraph(textLabel.Wrap(line, textLabel.Width), Time.Now));
        Show();
    }

    public void Clear()
    {
        paragraphs.Clear();
        Show();
    }

    protected override void OnUpdate()
    {
        if (!paragraphs.TryPeek(out var oldest) || oldest.Time + KeptFor >= Time.Now) return;
        paragraphs.Dequeue();
        Show();
    }

    void Show()
    {
        var room = (int)(textLabel.Height / (textLabel.Size + textLabel.Spacing.Y));
        textLabel.Text = string.Join('\n', paragraphs.SelectMany(paragraph => paragraph.Lines).TakeLast(room));
    }
}
