using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

// The list while it is open.
partial class UIPopupListEx
{
    const float OpeningTime = 0.15f, HighlightTime = 0.1f;

    readonly List<Label> mLabelList = [];
    SceneObject? popup;
    Sprite? mHighlight;
    Label? mHighlightedLabel;

    public Position position;
    public int fontSize = 16;

    /// <summary>Units around the texts and between them.</summary>
    public Vector2 padding = new(4, 4);

    public Color textColor = Color.White, highlightColor = new(225 / 255f, 200 / 255f, 150 / 255f);
    public bool isAnimated = true;

    public bool isOpen => popup is not null;

    void OnClick()
    {
        if (isOpen) Close();
        else if (Running && items.Count > 0) Open();
    }

    void Open()
    {
        popup = popupPrefab.Spawn(parent: Object.Parent);
        popup.ActiveSelf = true;
        if (popup.GetBelow<ScrollView>() is not { } view || popup.Get<Sprite>() is not { } background)
            throw new InvalidOperationException("The template of a popup list needs a background with a scroll view.");
        Raise(popup, view.Panel);
        Layout.RemoveAllChildren(view.Object);
        Fill(view.Object, view.Panel.Clip.X, (int)view.Panel.Clip.Width);
        view.ResetPosition();
        Place(popup, background);
        handleEvents = true;
        Touch.AnyClick += CloseUnlessOwn;
    }

    /// <summary>Over everything else on the control's panel, the lists there too.</summary>
    void Raise(SceneObject list, Panel content)
    {
        var below = Object.GetAbove<Panel>()?.Object ?? Object.Root;
        var highest = below.AllBelow<Panel>().Where(panel => panel != content).Select(panel => panel.Depth).DefaultIfEmpty().Max();
        (list.Get<Panel>() ?? list.Add(new Panel())).Depth = highest + 1;
        content.Depth = highest + 2;
    }

    void Fill(SceneObject list, float left, int width)
    {
        var rowHeight = fontSize + (int)padding.Y;
        mHighlight = new Sprite { Name = "flat", Color = highlightColor, Width = width, Height = rowHeight, Pivot = Pivot.TopLeft };
        list.Add(new SceneObject("highlight") { Parts = { mHighlight } });
        // An empty sprite: the list must be as long wherever the bar stands.
        var extent = new Sprite { Width = width, Height = rowHeight * items.Count, Pivot = Pivot.TopLeft };
        list.Add(new SceneObject("rows") { Transform = { LocalPosition = new Vector3(left, -padding.Y / 2, 0) }, Parts = { extent } });
        var y = -padding.Y;
        foreach (var (number, item) in items.Index())
        {
            var text = TextOf(item, width - (int)padding.X * 2);
            var row = new SceneObject($"{number}")
            {
                Transform = { LocalPosition = new Vector3(left + padding.X, y, 0) },
                Parts = { text, new HitBox { Center = new Vector2(width / 2f - padding.X, -fontSize / 2f), Size = new Vector2(width, rowHeight) } },
            };
            list.Add(row);
            var listener = Listener.On(row);
            listener.Hovered += (_, over) => { if (over) Highlight(text, false); };
            listener.Clicked += _ =>
            {
                Select(text, true);
                Close();
            };
            mLabelList.Add(text);
            if (item == mSelectedItem || number == 0 && mSelectedItem is null) Highlight(text, true);
            y -= rowHeight;
        }
    }

    Label TextOf(string item, int width) => new()
    {
        Text = Shown(item), Size = fontSize, Color = textColor, Pivot = Pivot.TopLeft, Depth = 1,
        Width = width, Height = fontSize, Overflow = TextOverflow.Shrink,
    };

    /// <summary>Below the control, or above it where the screen would end.</summary>
    void Place(SceneObject list, Sprite background)
    {
        var bounds = Layout.BoundsOf(Object, list.Parent?.Transform);
        var above = position == Position.Above || position == Position.Auto && Transform.Position.Y < 0;
        list.Transform.LocalPosition = new Vector3(bounds.Min.X, above ? bounds.Max.Y + background.Height : bounds.Min.Y, 0);
        if (isAnimated) Unfold(list, background.Height, above);
    }

    /// <summary>From the height of one text, away from the control.</summary>
    void Unfold(SceneObject list, float height, bool above)
    {
        list.Get<Panel>()?.Alpha = 0;
        TweenAlpha.Begin(list, OpeningTime, 1, Ease.Out);
        list.Transform.LocalScale = new Vector3(1, fontSize / height, 1);
        TweenScale.Begin(list, OpeningTime, Vector3.One, Ease.Out);
        if (!above) return;
        var place = list.Transform.LocalPosition;
        list.Transform.LocalPosition = place - new Vector3(0, height - fontSize, 0);
        TweenPosition.Begin(list, OpeningTime, place, Ease.Out);
    }

    /// <summary>The arrow keys belong to the list while it is open.</summary>
    bool handleEvents { set => Object.Get<KeyNavigation>()?.Enabled = !value; }

    void Highlight(Label text, bool instant)
    {
        mHighlightedLabel = text;
        if (mHighlight is null) return;
        var target = text.Transform.LocalPosition + new Vector3(-padding.X, padding.Y / 2, 0);
        if (!instant && isAnimated)
        {
            TweenPosition.Begin(mHighlight.Object, HighlightTime, target, Ease.Out);
            return;
        }
        mHighlight.Object.Get<TweenPosition>()?.Enabled = false;
        mHighlight.Transform.LocalPosition = target;
    }

    void Select(Label text, bool instant)
    {
        Highlight(text, instant);
        value = items[mLabelList.IndexOf(text)];
        Object.Get<ClickSound>()?.Play();
    }

    void OnKey(Key key)
    {
        if (!isOpen) return;
        var at = mHighlightedLabel is { } text ? mLabelList.IndexOf(text) : 0;
        if (key == Key.Up && at > 0) Select(mLabelList[at - 1], false);
        if (key == Key.Down && at + 1 < mLabelList.Count) Select(mLabelList[at + 1], false);
        if (key != Key.Escape) return;
        Input.Use(key);                        // or it would also close the dialog below
        Close();
    }

    /// <summary>Closes as soon as something else on the screen is chosen, or nothing at all is clicked.</summary>
    protected override void OnUpdate()
    {
        if (isOpen && Touch.Selected is { } selected) CloseUnlessOwn(selected);
    }

    void CloseUnlessOwn(SceneObject? target)
    {
        if (target is null || !target.IsPartOf(Object) && !target.IsPartOf(popup)) Close();
    }

    public void Close()
    {
        if (popup is not { } open) return;
        popup = null;
        Touch.AnyClick -= CloseUnlessOwn;
        mLabelList.Clear();
        (mHighlight, mHighlightedLabel) = (null, null);
        handleEvents = false;
        if (!open.IsAlive) return;
        open.ActiveSelf = false;
        open.Destroy();
    }
}
