using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Turns the pages of a list that scrolls sideways.</summary>
public class PageScrollList : Component
{
    const float TurnStrength = 8;

    protected bool mInitDone;
    protected int mpages;

    public ScrollView? _view;
    public Button? left, right;
    public readonly Handlers onPage = [];
    public UIRotator? rotator;
    public int page;

    public int numPages => mpages;

    protected ScrollView View => _view ??= Object.Get<ScrollView>() ?? Forgotten();

    protected override void OnStart()
    {
        if (!mInitDone) Init();
    }

    ScrollView Forgotten()
    {
        Log.Error($"'{Object.Name}' turns pages but has no scroll view.");
        return Object.Add(new ScrollView { Horizontal = true, Vertical = false });
    }

    protected void Init()
    {
        mInitDone = true;
        View.DragFinished.Add(this, nameof(onDragFinished));
        left?.Clicked.Add(this, nameof(onLeft));
        right?.Clicked.Add(this, nameof(onRight));
        var bounds = View.ContentBounds;
        mpages = bounds.Empty ? 0 : (int)MathF.Round(bounds.Size.X / View.Panel.Clip.Width);
        UpdateButtons();
    }

    public void UpdateButtons()
    {
        left?.Object.ActiveSelf = mpages > 1;
        right?.Object.ActiveSelf = mpages > 1;
        left?.IsEnabled = page > 0;
        right?.IsEnabled = page < mpages - 1;
        rotator?.UpdateButtons();
    }

    /// <summary>The page that lies in view: one rule for buttons and for a drag that has ended.</summary>
    int VisiblePage => Math.Clamp((int)MathF.Round(View.Panel.ClipArea.X / View.Panel.Clip.Width), 0, Math.Max(0, mpages - 1));

    protected void Shift(int to)
    {
        var panel = View.Panel;
        var way = panel.Clip.Width * to - panel.ClipArea.X;
        Spring.Begin(panel.Object, panel.Transform.LocalPosition - new Vector3(way, 0, 0), TurnStrength);
        UpdateButtons();
    }

    public void onLeft() => Turn(-1);
    public void onRight() => Turn(1);

    void Turn(int by)
    {
        page = VisiblePage;
        if (page + by < 0 || page + by >= mpages) return;
        page += by;
        onPage.Run();
        Shift(page);
    }

    public void Rewind()
    {
        page = 0;
        Shift(0);
    }

    void onDragFinished()
    {
        page = VisiblePage;
        rotator?.Stop();
        Shift(page);
    }
}
