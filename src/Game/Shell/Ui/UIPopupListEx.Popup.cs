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

    /// <summary>Units around the texts.</summary>
    public Vector2 padding = new(8, 6);

    public Color textColor = Color.White, highlightColor = Color.Hex(0xFFB02E, 0.35f);
    public bool isAnimated = true;

    public bool isOpen => popup is not null;

    void OnClick()
    {
        if (!Running || isOpen || items.Count == 0 || Object.Parent is not { } parent) return;
        popup = popupPrefab.Spawn(parent: parent);
        popup.ActiveSelf = true;
        if (popup.GetBelow<Panel>() is not { } panel || popup.Get<Sprite>() is not { } background) throw new InvalidOperationException("The template of a popup list needs a background with a panel.");
        panel.Depth = (Object.GetAbove<Panel>()?.Depth ?? 0) + 1;
        Layout.RemoveAllChildren(panel.Object);
        Fill(panel.Object, background.Width);
        panel.Object.Get<ScrollView>()?.ResetPosition();
        Place(popup, background);
        if (isAnimated) Unfold(popup);
    }

    void Fill(SceneObject list, float width)
    {
        mHighlight = new Sprite { Name = "white", Color = highlightColor, Width = (int)width, Height = fontSize + (int)padding.Y * 2, Pivot = Pivot.TopLeft };
        list.Add(new SceneObject("highlight") { Parts = { mHighlight } });
        var y = -padding.Y;
        foreach (var (number, item) in items.Index())
        {
            var text = new Label { Text = Shown(item), Size = fontSize, Color = textColor, Pivot = Pivot.TopLeft, Overflow = TextOverflow.Grow, Depth = 1 };
            var row = new SceneObject($"{number}")
            {
                Transform = { LocalPosition = new Vector3(padding.X, y, 0) },
                Parts = { text, new HitBox { Center = new Vector2(width / 2 - padding.X, -fontSize / 2f), Size = new Vector2(width, fontSize + padding.Y * 2) } },
            };
            list.Add(row);
            var listener = Listener.On(row);
            listener.Hovered += (_, over) => { if (over) Highlight(text, false); };
            listener.Pressed += (_, pressed) => { if (pressed) Select(text, true); };
            listener.Clicked += _ => Close();
            mLabelList.Add(text);
            if (item == mSelectedItem || number == 0 && mSelectedItem is null) Highlight(text, true);
            y -= fontSize + padding.Y * 2;
        }
    }

    /// <summary>Below the control, or above it where the screen would end.</summary>
    void Place(SceneObject list, Sprite background)
    {
        var bounds = Layout.BoundsOf(Object, list.Parent?.Transform);
        var above = position == Position.Above || position == Position.Auto && Transform.Position.Y < 0;
        list.Transform.LocalPosition = new Vector3(bounds.Min.X, above ? bounds.Max.Y + background.Height : bounds.Min.Y, 0);
    }

    static void Unfold(SceneObject list)
    {
        list.Transform.LocalScale = new Vector3(1, 0.2f, 1);
        TweenScale.Begin(list, OpeningTime, Vector3.One, Ease.Out);
    }

    void Highlight(Label text, bool instant)
    {
        mHighlightedLabel = text;
        if (mHighlight is null) return;
        var target = text.Transform.LocalPosition + new Vector3(-padding.X, padding.Y, 0);
        if (instant || !isAnimated) mHighlight.Transform.LocalPosition = target;
        else TweenPosition.Begin(mHighlight.Object, HighlightTime, target, Ease.Out);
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
        var at = mHighlightedLabel is { } text ? mLabelList.IndexOf(text) : -1;
        if (key == Key.Up && at > 0) Select(mLabelList[at - 1], false);
        if (key == Key.Down && at + 1 < mLabelList.Count) Select(mLabelList[Math.Max(at, 0) + 1], false);
        if (key == Key.Escape) Close();
    }

    /// <summary>Closes as soon as something else on the screen is chosen.</summary>
    protected override void OnUpdate()
    {
        if (!isOpen || Touch.Selected is not { } selected || selected == Object) return;
        for (SceneObject? at = selected; at is not null; at = at.Parent)
            if (at == popup) return;
        Close();
    }

    public void Close()
    {
        if (popup is not { } open) return;
        popup = null;
        mLabelList.Clear();
        (mHighlight, mHighlightedLabel) = (null, null);
        if (!open.IsAlive) return;
        open.ActiveSelf = false;
        open.Destroy();
    }
}
