using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"tasks_menu": the task of the day, and beside it the stories.</summary>
public sealed class TasksMenu : Component
{
    public const string PageName = "tasks_menu";

    const int MostStories = 2;

    /// <summary>The tasks that bring most.</summary>
    public static readonly int[] Best = [13, 23];

    readonly List<StoryTaskBox> stories = [];
    TaskDesc[] built = [];
    bool follows;

    public required CardStrip strip;

    /// <summary>Holds one story after the other.</summary>
    public required UIHTable container;

    /// <summary>With a <see cref="StoryTaskBox"/>.</summary>
    public required Template storyTasksTemplate;

    /// <summary>The first leads to the present task, the others to the best ones: each has its card as an <see cref="XrefItem"/>.</summary>
    public required Toggle[] filter;

    protected override void OnCreate()
    {
        foreach (var toggle in filter) toggle.Changed.Add(this, nameof(OnToggle));
    }

    protected override void OnEnable()
    {
        TaskBox.Renew();
        PopulateTasks();
        LinkCards();
        follows = true;
        filter[0].Value = true;
        follows = false;
        if (Target(filter[0]) is { } present) strip.Show(present);
    }

    /// <summary>A new login brings a new table.</summary>
    void PopulateTasks()
    {
        if (built == TaskBox.tasks) return;
        built = TaskBox.tasks;
        stories.Clear();
        strip.targets.Clear();
        ZGUITools.removeAllChildren(container.Object, destroy: true);
        foreach (var group in TaskBox.selectGroups().Where(static group => group.grp_id != TaskBox.Daily).Take(MostStories))
        {
            var story = storyTasksTemplate.Spawn(parent: container.Object).Part<StoryTaskBox>();
            story.PopulateStory(group.story, strip);
            stories.Add(story);
        }
        container.Reposition();
    }

    [Hears(Messages.TasksChanged, Messages.LanguageChanged)]
    void UpgradeTasks()
    {
        foreach (var story in stories) story.Validate();
        LinkCards();
    }

    // ---- the way through the row ----

    void LinkCards()
    {
        var present = stories.Find(static story => story.currentTask is not null)?.currentTask?.Object;
        var others = Best.Select(task => stories.Select(story => story.getTaskGO(task)).FirstOrDefault(static card => card is not null));
        foreach (var (toggle, card) in filter.Zip(others.Prepend(present))) toggle.Object.Part<XrefItem>().index = card;
    }

    static SceneObject? Target(Toggle toggle) => toggle.Object.Part<XrefItem>().index;

    void OnToggle()
    {
        if (!follows && Toggle.Current is { Value: true } toggle && Target(toggle) is { } card) strip.MoveTo(card);
    }

    /// <summary>While the row is dragged, the word lights up whose task comes into the middle.</summary>
    protected override void OnUpdate()
    {
        if (!strip.scroll.IsDragging) return;
        follows = true;
        if (Array.Find(filter, toggle => Target(toggle) is { } card && strip.IsInMiddle(card)) is { } reached) reached.Value = true;
        follows = false;
    }
}
