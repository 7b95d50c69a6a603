using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Passes what the pointer does to an object on to those above it that want to know.</summary>
public class BubleUp : Component
{
    /// <summary>The component that passes something on now.</summary>
    public static BubleUp? current { get; private set; }

    /// <summary>Keeps everything for its own object.</summary>
    public bool eat;

    void OnHover(bool over) => BubbleEvent("OnHover", over);
    void OnPress(bool pressed) => BubbleEvent("OnPress", pressed);
    void OnSelect(bool selected) => BubbleEvent("OnSelect", selected);
    void OnClick() => BubbleEvent("OnClick", null);
    void OnDoubleClick() => BubbleEvent("OnDoubleClick", null);

    void BubbleEvent(string name, object? argument)
    {
        if (current is not null || eat) return;
        current = this;
        try
        {
            for (SceneObject? at = Object; at is not null; at = at.Parent)
                if (at.ActiveSelf) at.Get<BubleUp>()?.onBubbleEvent(name, argument);
        }
        finally { current = null; }
    }

    /// <summary>Tells the components of its own object, as if the pointer were there.</summary>
    public void onBubbleEvent(string name, object? argument) => Object.Send(name, argument);
}
