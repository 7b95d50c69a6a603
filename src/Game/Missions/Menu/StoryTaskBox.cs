using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The tasks of a story as a row of cards over the line of the player's progress.</summary>
public sealed class StoryTaskBox : Component
{
    readonly List<TaskCard> cards = [];
    TaskDesc[] info = [];

    public required Sprite lineBg, lineFore;
    public required Grid container;

    /// <summary>With a <see cref="TaskCard"/>.</summary>
    public required Template taskTemplate;

    /// <summary>The first that was not yet paid; none at the end of the story.</summary>
    public TaskCard? currentTask { get; private set; }

    float Width => cards.Count * container.CellWidth;

    /// <summary>Makes the cards of a story, and tells the strip which of them bring more than the others.</summary>
    public void PopulateStory(TaskDesc[] story, CardStrip strip)
    {
        info = story;
        foreach (var (index, task) in story.Index())
        {
            var card = taskTemplate.Spawn(parent: container.Object).Part<TaskCard>();
            cards.Add(card);
            if (IsBig(task, index)) strip.targets.Add(card);
        }
        container.Reposition();
        lineBg.Width = (int)Width;
        Validate();
    }

    bool IsBig(TaskDesc task, int index) => index == info.Length - 1 || task.bonusFic is not [var reward]
        || reward.fi.Type == InventarType.items && Zolt.IS?.itemDesc.ElementAtOrDefault(reward.fi.Num) is CaseDescObj;

    public void Validate()
    {
        var done = Array.FindIndex(info, static task => task.score < 1) is >= 0 and var first ? first : info.Length;
        currentTask = cards.ElementAtOrDefault(done);
        foreach (var (index, card) in cards.Index()) card.Show(info[index], index, card == currentTask, IsBig(info[index], index));
        var part = done < info.Length && info[done].goal > 0 ? Math.Clamp((float)info[done].reached / info[done].goal, 0, 1) : 0;
        lineFore.Width = (int)MathF.Round((done + part) * container.CellWidth);
    }

    public SceneObject? getTaskGO(int task) => cards.Find(card => card.id == task)?.Object;
}
