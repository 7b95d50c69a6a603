using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Runs its click list when clicked. Its face is the widget of its object; what lies on it moves and colours with it.</summary>
public sealed class Button : Component
{
    const float FadeTime = 0.1f;
    const float DimmedWhenOff = 0.4f;

    static Button? current;
    static float clickedAt = float.NegativeInfinity;
    static Vector2 clickedPlace;

    bool on = true, hovered, pressed;
    ButtonStyle style = new();
    ButtonLook from, to;
    float faded = 1;

    /// <summary>The button whose clicks are running.</summary>
    public static Button? Current => current;

    /// <summary>
    /// The running click is the second of a double click, whichever button had the first. Whoever clicks twice means what stood
    /// there at first, not a button that has come under his pointer since.
    /// </summary>
    public static bool IsSecondClick { get; private set; }

    public Handlers Clicked { get; private set; } = [];

    /// <summary>
    /// Off it is greyed out, and nothing on its object hears a click. A disabled component hears nothing either, but keeps its
    /// look.
    /// </summary>
    public bool IsEnabled
    {
        get => on;
        set
        {
            if (on == value) return;
            on = value;
            pressed = false;
            ShowLook(atOnce: false);
        }
    }

    public ButtonStyle Style
    {
        get => style;
        set
        {
            if (style == value) return;
            style = value;
            ShowLook(atOnce: true);
        }
    }

    internal static bool HearsClicks(SceneObject sceneObject) => sceneObject.Get<Button>() is not { IsEnabled: false };

    /// <summary>As if the player had clicked it.</summary>
    public void Click()
    {
        if (!on || !Enabled) return;
        IsSecondClick = Time.Now - clickedAt <= Widgets.DoubleClickTime && Vector2.Distance(Touch.Position, clickedPlace) < Widgets.DragBegins * UiSpace.PixelsPerUnit;
        (clickedAt, clickedPlace) = (Time.Now, Touch.Position);
        Clicked.Run(ref current, this);
        IsSecondClick = false;
    }

    internal static void Reset() => clickedAt = float.NegativeInfinity;

    void OnClick() => Click();

    void OnHover(bool over)
    {
        hovered = over;
        ShowLook(atOnce: false);
    }

    void OnPress(bool isDown)
    {
        pressed = isDown && on;
        ShowLook(atOnce: pressed);
    }

    protected override void OnEnable()
    {
        hovered = Touch.Under == Object;
        ShowLook(atOnce: true);
    }

    protected override void OnDisable() => (hovered, pressed) = (false, false);

    // ---- looks ----

    void ShowLook(bool atOnce)
    {
        if (!Attached) return;
        (from, to, faded) = (Shown, style.Of(on, pressed, hovered), atOnce || !Running ? 1 : 0);
        if (to.Sprite is { } name && Object.Get<Sprite>() is { } face) face.Name = name;
        if (faded < 1) Widgets.Fade(this);
        else Show(to);
    }

    ButtonLook Shown => faded >= 1 ? to : to with
    {
        Face = Between(from.Face, to.Face),
        Text = Between(from.Text, to.Text),
        Shift = Vector2.Lerp(from.Shift, to.Shift, faded),
    };

    Color Between(Color start, Color end) => start == default || end == default ? end : Color.Lerp(start, end, faded);

    /// <summary>Moves on to the look of the present state; true when it has got there.</summary>
    internal bool Fade(float seconds)
    {
        if (destroyed) return true;
        faded = Math.Min(1, faded + seconds / FadeTime);
        Show(Shown);
        return faded >= 1;
    }

    /// <summary>The first label is the caption, if the look has a colour for one.</summary>
    void Show(ButtonLook look)
    {
        var face = Object.Get<Widget>();
        if (look.Face != default) face?.Color = look.Face;
        var needsCaption = look.Text != default;
        foreach (var widget in Object.AllBelow<Widget>(inactiveToo: true))
        {
            if (widget == face && widget is not Label) continue;
            widget.Nudge = look.Shift;
            var isCaption = needsCaption && widget is Label;
            widget.Dim = on || isCaption ? 1 : DimmedWhenOff;
            if (!isCaption) continue;
            widget.Color = look.Text;
            needsCaption = false;
        }
    }
}
